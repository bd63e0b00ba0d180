import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';

/** Marks a unit that beats like a heart while it waits to be collected. */
export class Pulsing extends Component {
  beforeCollect: () => void = noop;
  /** From now on there may be something to collect it into. */
  init: () => void = noop;

  override buildingComplete(): void {
    this.init();
  }
}
