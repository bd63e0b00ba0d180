import type { MoneyProduct } from '../store/MoneyProducts';

/** One offer of the series. */
export interface Pack {
  /** Place in the series. */
  stage: number;
  /** Name of the series. */
  id: string;
  product: MoneyProduct;
}

/** Stand-in for builds without payments: no starter packs are sold. `StorePackManager` is the real one. */
export class PackManager {
  /** Returns the next pack, until all were bought. */
  get(): Pack | undefined {
    return undefined;
  }

  isAvailable(): boolean {
    return false;
  }

  /** Only the number of bought packs is synchronised; the time of the last purchase stays on the device. */
  getInfo(): { used: number } | undefined {
    return undefined;
  }

  updateInfo(_info: { used: number }): void {}
}
