import { noop } from '../../../framework/core/noop';

/** A shelf that never opens; it gives back its stored entry. */
export class QuietShop {
  clear = noop;

  constructor(
    readonly tab: number,
    private readonly records?: Record<number, unknown>,
  ) {}

  save(): unknown {
    return this.records?.[this.tab];
  }
}
