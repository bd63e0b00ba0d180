import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';
import { hasPreviewSwitch } from '../hasPreviewSwitch';
import { playEffect } from '../playEffect';
import { Bubble } from './Bubble';
import { Pulsing } from './Pulsing';

/** Milliseconds that a collected thing flies to its counter. */
const FLIGHT = 500;

/** Something to pick up with a tap: coins, rubies, ripe fruit. */
export class Collectible extends Component {
  /** The unit is taken off the island; its view flies to the counter. */
  onCollection: () => void = noop;

  override handleClick(): boolean {
    this.collect();
    return true;
  }

  /** What can't be merged needn't wait whether the finger drags it. */
  override handleTouchBegin(): boolean {
    return !!this.unit.getData().unmergeable && this.handleClick();
  }

  collect(): void {
    this.leave();
    this.game.harvest(this.unit, (landed) => setTimeout(landed, FLIGHT));
  }

  /** Takes the unit off the island; the view stays for its flight. */
  protected leave(): void {
    this.unit.findComponent(Pulsing)?.beforeCollect();
    this.unit.findComponent(Bubble)?.beforeCollect();
    this.onCollection();
    if (!hasPreviewSwitch('collectionWithSwipe')) playEffect('main', 'click_effect');
    this.game.advice.boo();
    this.unit.remove(true);
  }
}
