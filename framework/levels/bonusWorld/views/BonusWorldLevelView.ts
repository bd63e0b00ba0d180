import { call, delay, jumpTo, Node, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { removeHover } from '../../../ui/pointer/removeHover';
import { Spine } from '../../../ui/spine/Spine';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { BonusWorld } from '../BonusWorld';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** Number of levels at the lower edge of the screen, where a tooltip only fits above. */
const LOWEST_LEVELS = 3;
/** Delay of the sound after the start of a passed level's animation. */
const SOUND_DELAY_SECONDS = 1;

/** A level on the path. The current one can be pressed. */
export class BonusWorldLevelView extends Node {
  private readonly face: Spine;
  /** Stands on the current level in variants that have it. */
  private indicator?: Spine;
  private finger?: Node;
  private tap?: ReturnType<typeof onClick>;

  constructor(
    private readonly world: BonusWorld,
    private readonly levelNo: number,
  ) {
    super();
    this.setContentSize2(style.level);
    this.setAnchorPoint(0.5, 0.5);
    const { skins } = this.variant;
    this.face = new Spine(`@${world.config.bundle}#json#level_json`);
    if (skins) this.face.setSkin(`skin_${levelNo % skins}`);
    this.addCentered(this.face);
    const number = generateTTFText(levelNo + 1, FONTS.BONUS_WORLD_LEVEL_TEXT!);
    number.setPosition(this.width / 2, this.height / 2 + style.number.y);
    this.addChild(number, 1);
    const distance = levelNo - world.getShownProgress();
    this.face.setIdle(distance < 0 ? 'passed' : distance > 0 ? 'not_passed' : 'current');
    if (distance) this.explain(distance < 0 ? 'Passed' : 'NotPassed');
    else this.enable();
    if (!distance && this.variant.indicator) this.addIndicator();
  }

  private get variant() {
    return style.variants[this.world.type];
  }

  /** Plays the change from the current to a passed level. */
  pass(): void {
    this.face.setAnimationAndIdleAfter('c-p', 'passed');
    this.tap?.remove();
    this.finger?.removeFromParent();
    removeHover(this);
    this.explain('Passed');
    const play = call(() => quarvel.audio.playSound(`@${this.world.config.bundle}#url#pass_level_effect`));
    this.runAction(sequence(delay(SOUND_DELAY_SECONDS), play));
  }

  /** Plays the change to the current level. The indicator jumps over from the `last` one. */
  begin(last?: BonusWorldLevelView): void {
    this.face.setAnimationAndIdleAfter('np-c', 'current');
    quarvel.tooltipManager.remove(this);
    const figure = last?.indicator;
    const { indicator } = this.variant;
    if (!figure || !indicator) {
      this.enable();
      return;
    }
    last.indicator = undefined;
    this.indicator = figure;
    figure.replaceParentSamePlace(this);
    figure.zOrder = 2;
    figure.setAnimationAndIdleAfter('animation', 'idle');
    const { x, y } = this.indicatorPlace;
    const jump = jumpTo(indicator.duration, { x, y, height: indicator.height });
    figure.runAction(
      sequence(
        jump,
        call(() => this.enable()),
      ),
    );
  }

  private addIndicator(): void {
    const { x, y } = this.indicatorPlace;
    this.indicator = new Spine(`@${this.world.config.bundle}#json#level_indicator_json`);
    this.indicator.setIdle('idle');
    this.indicator.setPosition(x, y);
    this.addChild(this.indicator, 2);
  }

  private get indicatorPlace() {
    return { x: this.width / 2, y: this.height / 2 + style.indicatorY };
  }

  private addCentered(node: Node): void {
    node.setPosition(this.width / 2, this.height / 2);
    this.addChild(node);
  }

  private enable(): void {
    applyHover(this);
    this.tap = onClick(this, () => this.world.getLevel(this.levelNo).onPressed());
    const finger = new FingerView(1, { control: 'bonus_world_finger' });
    finger.setPosition(this.width / 2, this.height / 2);
    finger.standardLoop({ delay: style.fingerDelay, delayOnBegin: true });
    this.addChild(finger, 3);
    this.finger = finger;
  }

  private explain(state: 'Passed' | 'NotPassed'): void {
    const { above, below } = tooltipStyle.LOCATION;
    quarvel.tooltipManager.create(this, {
      text: `messages:BonusWorld${state}LevelTooltip`,
      position: this.levelNo < LOWEST_LEVELS ? above : below,
    });
  }
}
