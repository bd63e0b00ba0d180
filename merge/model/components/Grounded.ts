import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';
import type { UnitRecord } from '../UnitRecord';

/** Marks a unit that came with the island: it can't be moved, blocks the fog behind it and leaves no seed. */
export class Grounded extends Component {
  /** Removes the bare ground below the unit; `silent` without an animation. */
  remove: (silent?: boolean) => void = noop;

  override save(record: UnitRecord): void {
    record.grounded = 1;
  }
}
