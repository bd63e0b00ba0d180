import {
  type ByMode,
  backIn,
  backOut,
  call,
  ease,
  moveTo,
  Node,
  type Placement,
  type Point,
  Sprite,
  sequence,
  delay as wait,
} from '../../../engine';
import { noop } from '../../core/noop';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { type HideHandler, makeHideable } from '../effects/HideHandler';
import { VERTICAL } from '../layout/arrangeWithMargins';
import { applyHover } from '../pointer/applyHover';
import { onClick } from '../pointer/onClick';
import { createPlate } from '../sprites/createPlate';
import { Scale9Rect } from '../sprites/getScale9Insets';

export const bandButtonStyle = styleTable('BandButton', {
  width: 85,
  height: 190,
  position: { x: { align: 'right', dx: -40 }, y: { align: 'top', dy: 10 } } as ByMode<Placement>,
  icon: { x: { align: 'center' as const }, y: { align: 'bottom' as const, dy: 25 } },
});

/** A band at the upper right corner that closes windows without a frame. */
export class BandButton extends Node {
  private readonly hider: HideHandler;

  constructor({ onClicked }: { onClicked: () => void }) {
    super();
    const { width, height, position, icon } = bandButtonStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint2();
    this.put(createPlate('@buttons_main#frame#scene_exit_button', { width, height }, Scale9Rect.TwoPixelXY));
    const sprite = new Sprite('@buttons_main#frame#exit_button_icon');
    sprite.setPositionRound(icon.x, icon.y);
    this.addChild(sprite);
    this.setPositionRound(position);
    this.hider = makeHideable(this, VERTICAL);
    applyHover(this);
    onClick(
      this,
      () => {
        quarvel.audio?.playSound('@main#url#click_effect');
        onClicked();
      },
      { useInteractiveScale: true },
    );
  }

  hide({ instant = false } = {}): void {
    if (instant) this.hider.hide({ instant });
    else
      this.slideTo(this.hider.hidePosition, false, () => {
        this.visible = false;
      });
  }
  /** Slides in after `delay` seconds. */
  show(delay = 0): void {
    this.runAction(
      sequence(
        wait(delay),
        call(() => {
          this.visible = true;
          this.slideTo(this.hider.originalPosition, true);
        }),
      ),
    );
  }

  private slideTo(place: Point | undefined, isShow: boolean, done: () => void = noop): void {
    this.stopAllActions();
    if (!place) return;
    this.runAction(sequence(ease(moveTo(0.3, place.x, place.y), isShow ? backOut : backIn), call(done)));
  }
}
