import { noop } from '../../../framework/core/noop';
import type { UnitKind } from '../UnitRecord';

/** A shelf that never opens; it gives back its stored entry. */
export class QuietShop {
  clear = noop;
  /** There are other products, or the free one has been taken. */
  onSateChanged: () => void = noop;

  constructor(
    readonly tab: number,
    private readonly records?: Record<number, unknown>,
  ) {}

  getFreeProduct(): { unit: UnitKind } | undefined {
    return undefined;
  }

  save(): unknown {
    return this.records?.[this.tab];
  }
}
