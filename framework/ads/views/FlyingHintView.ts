import { call, delay, ease, easeInOut, forMode, hide, moveBy, moveTo, Node, repeat, sequence } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { onClick } from '../../ui/pointer';
import { applyHover } from '../../ui/pointer/applyHover';
import { Spine } from '../../ui/spine/Spine';
import type { FlyingHint } from '../FlyingHint';

export const flyingHintStyle = styleTable('FlyingHintView', {
  size: 200,
  /** Units a second. */
  speed: 80,
  /** Height above the middle of the scene. */
  y: 375,
  /** Distance from the left and right edge of the scene. */
  borders: [160, 300, 300] as [number, number, number],
  scales: [0.8, 1, 1] as [number, number, number],
  bob: 60,
});

/** Seconds of flight before the figure leaves, seconds until it returns, and seconds of one bob. */
const TOTAL_FLY_TIMEOUT = 45;
const TIMEOUT = 300;
const TIMEOUT_DEBUG = 30;
const BOB_TIME = 7;
const Z_ORDER = 10;

/** The figure of a `FlyingHint`. It flies from side to side over its parent; a tap accepts the offer. */
export class FlyingHintView extends Node {
  private readonly figure = new Spine('@flyinghint#json#flying_hint_json');
  /** False during the pause between two flights. */
  private isFlying = false;

  constructor(private readonly model: FlyingHint) {
    super();
    const { size, scales } = flyingHintStyle;
    this.setContentSize(size, size);
    this.setAnchorPoint(0.5, 0.5);
    this.setScale(forMode(scales));
    this.zOrder = Z_ORDER;
    this.visible = false;
    this.figure.setPosition(size / 2, size / 2);
    // A game's figure can have all its parts in this skin.
    this.figure.setSkin('normal');
    this.addChild(this.figure);
    onClick(this, () => model.onClick());
    Object.assign(this, {
      onMouseOver: () => this.figure.setSkin('hover'),
      onMouseOut: () => this.figure.setSkin('normal'),
    });
    applyHover(this);
    model.on('enable', () => this.enable(), this);
    model.on('disable', () => this.disable(), this);
    model.on('activate', () => this.disappear(), this);
  }

  override onEnter(): void {
    super.onEnter();
    const toggle = (visible: boolean) => {
      if (this.isFlying) this.visible = visible;
    };
    quarvel.metha.registerControl('flyingHint', this.createListener(toggle));
    this.enable();
  }

  private enable(): void {
    if (!this.model.enabled) return;
    this.isFlying = true;
    const { width, height } = this.parent!;
    this.stopAllActions();
    this.visible = !quarvel.metha.isFocused();
    this.figure.setAnimationAndIdleAfter('appearance', 'idle');
    this.setPosition(width / 2, height / 2 + flyingHintStyle.y);
    this.fly(1, 0);
  }

  private disable(): void {
    this.stopAllActions();
    this.isFlying = false;
    this.visible = false;
  }

  private disappear(): void {
    this.stopAllActions();
    this.isFlying = false;
    this.figure.setAnimation(0, 'application');
    this.runAction(sequence(delay(1), hide()));
  }

  /** Flies to one side, and then back. `flown` are the seconds since the start. */
  private fly(direction: 1 | -1, flown: number): void {
    if (flown > TOTAL_FLY_TIMEOUT) {
      this.disappear();
      const comeBack = call(() => this.enable());
      this.runAction(sequence(delay(quarvel.config.debugMode ? TIMEOUT_DEBUG : TIMEOUT), comeBack));
      return;
    }
    const { speed, borders, bob } = flyingHintStyle;
    const border = forMode(borders);
    const target = direction > 0 ? this.parent!.width - border : border;
    const seconds = Math.max(1, Math.abs(target - this.x) / speed);
    const move = (fraction: number, y: number) => ease(moveBy(fraction * BOB_TIME, 0, y), easeInOut(1.5));
    const bobs = Math.round(seconds / BOB_TIME);
    this.figure.scaleX = direction;
    if (bobs > 0)
      this.figure.runAction(repeat(sequence(move(0.25, bob / 2), move(0.5, -bob), move(0.25, bob / 2)), bobs));
    this.runAction(
      sequence(
        moveTo(seconds, target, this.y),
        call(() => this.fly(direction > 0 ? -1 : 1, flown + seconds)),
      ),
    );
  }
}
