import { delay, isUprightScreen, Node, removeSelf, scaleTo, sequence } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { type HideHandler, makeHideable } from '../../ui/effects/HideHandler';
import { Spine } from '../../ui/spine/Spine';
import type { Speaker } from './Dialogue';

export const dialoguePersonViewStyle = styleTable('DialoguePersonView', {
  scale: 1,
  /** In portrait mode. */
  mobileScale: 0.9,
  /** The listening person is smaller and darker. */
  inactive: { scale: 0.8, color: 0xb4b4b4 },
  /** True to let persons slide in and out. */
  animateCharChange: false,
});

/** Seconds in which one person leaves before another one comes. */
const CHANGE = 0.2;

/** A person on the panel of a dialogue who speaks or listens. */
export class DialoguePersonView extends Node {
  readonly isRight: boolean;
  /** The person's place on the panel; `x` differs while sliding in. */
  readonly restX: number;
  private readonly figure: Spine;
  private slider?: HideHandler;
  private active = false;
  private speaking = false;

  constructor(
    private person: Speaker,
    panel: Node,
  ) {
    super();
    const { json, width, height, jsonPos, ...look } = { ...dialoguePersonViewStyle, ...person.styles! };
    const isUpright = isUprightScreen();
    const offsetX = (isUpright ? look.mobileOffsetX : undefined) ?? look.offsetX;
    const offsetY = (isUpright ? look.mobileOffsetY : undefined) ?? look.offsetY;
    const scale = isUpright ? look.mobileScale : look.scale;
    this.isRight = person.position === 'right';
    this.setContentSize2(width, height);
    this.setAnchorPoint(0.5, 0);
    this.cascadeColor = true;
    // On a narrow panel, two persons move apart as far as possible.
    const x = Math.min(width / 2 + offsetX, panel.width / 4);
    this.restX = this.isRight ? panel.width - x : x;
    this.setPosition(this.restX, panel.height + offsetY);
    this.setScale(this.isRight ? -scale : scale, scale);

    this.figure = new Spine(json);
    this.figure.setAnchorPoint2(0.5, 0);
    this.figure.setPosition(width / 2, 0);
    this.figure.setCompleteListener(() => this.move());
    this.addChild(this.figure);
    if (!person.active) this.figure.setScale(dialoguePersonViewStyle.inactive.scale);
    if (jsonPos) this.figure.setPositionRound(jsonPos);
    this.setActive(person.active);
  }

  /** Called once when the view is on the panel. */
  arrive(): void {
    if (!dialoguePersonViewStyle.animateCharChange) return;
    this.slider = makeHideable(this);
    this.slider.hide({ instant: true });
    this.slider.show({ delay: CHANGE });
  }

  leave(): void {
    this.slider?.hide();
    if (this.slider) this.runAction(sequence(delay(CHANGE), removeSelf()));
    else this.removeFromParent();
  }

  /** The same person in the next stage, who may speak or listen with other animations. */
  follow(person: Speaker): void {
    this.person = person;
    this.setActive(person.active);
  }

  /** Switches between speaking and listening. */
  private setActive(active: boolean): void {
    const { inactive } = dialoguePersonViewStyle;
    this.speaking = active;
    this.color = active ? 0xffffff : inactive.color;
    // Both are behind the panel, the speaker in front.
    this.zOrder = active ? -1 : -2;
    if (active !== this.active) {
      this.figure.stopAllActions();
      if (active) this.figure.setScale(inactive.scale);
      this.figure.runAction(scaleTo(0.1, active ? 1 : inactive.scale));
    }
    this.active = active;
    this.move();
  }

  /** Finishes the current animation and then listens. */
  finishSpeaking(): void {
    this.speaking = false;
  }

  private move(): void {
    const { animation, idleAnimation = animation } = this.person;
    this.figure.setAnimation(0, (this.speaking ? animation : idleAnimation)!);
  }
}
