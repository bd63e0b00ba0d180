import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';

/** Marks a unit that pulses while it can be collected. */
export class Pulsing extends Component {
  beforeCollect: () => void = noop;
  /** Checks whether a building needs the unit by now. */
  init: () => void = noop;

  override buildingComplete(): void {
    this.init();
  }
}
