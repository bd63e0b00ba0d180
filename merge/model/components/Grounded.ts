import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';
import type { UnitRecord } from '../UnitRecord';

/** A source that came with the island: it can't be moved, holds fog back and leaves no seed. */
export class Grounded extends Component {
  /** The bare ground under the unit goes with it: slowly, or silently at once. */
  remove: (silent?: boolean) => void = noop;

  override save(record: UnitRecord): void {
    record.grounded = 1;
  }
}
