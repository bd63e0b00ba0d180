import { noop } from '../../../framework/core/noop';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { Bubble } from './Bubble';
import { Pulsing } from './Pulsing';

/** Duration of the flight to the counter in milliseconds. */
const FLIGHT = 500;

/** A unit that a tap collects: coins, rubies, ripe fruit. */
export class Collectible extends Component {
  /** Animates the unit's flight to the counter; the unit itself is already removed. */
  onCollection: () => void = noop;

  override handleClick(): boolean {
    this.collect();
    return true;
  }

  /** A unit that can't merge can't be dragged either, so the touch collects it without waiting for a tap. */
  override handleTouchBegin(): boolean {
    return !!this.unit.getData().unmergeable && this.handleClick();
  }

  collect(): void {
    this.leave();
    this.game.harvest(this.unit, (landed) => setTimeout(landed, FLIGHT));
  }

  /** Removes the unit. Its view stays for the flight. */
  protected leave(): void {
    this.unit.findComponent(Pulsing)?.beforeCollect();
    this.unit.findComponent(Bubble)?.beforeCollect();
    this.onCollection();
    if (!hasPreviewSwitch('collectionWithSwipe')) quarvel.audio.playSound('@main#url#click_effect');
    this.game.advice.boo();
    this.unit.remove(true);
  }
}
