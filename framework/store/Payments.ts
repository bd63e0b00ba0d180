/** Something that was paid for. */
export interface PaidProduct {
  readonly price: number;
  /** Gives the player what he has paid for. */
  compensate(onTaken: () => void): void;
}

/** Answers for a build without a shop: nothing can be paid for, and nothing that was paid for is missing. */
export class Payments {
  /** Would hear when paying becomes possible. */
  readonly onAvailableListeners: Record<string, () => void> = {};
  /** The code of a product that the player paid for and never got, as the server says. */
  compensateProductCode?: string;
  /** What the player chose in the phone's own store while the game was closed. */
  storeProductName?: string;

  // What only some shops can do: look whether it's there before you ask.
  /** Asks the server for purchases that were never finished. */
  compensate?(): void;
  /** Brings back what was bought on another device. */
  restore?(): void;
  /** Sells what the player chose in the phone's own store. */
  buyStoreProduct?(): void;

  isAvailable(): boolean {
    return false;
  }

  canCompensate(): boolean {
    return false;
  }

  /** The code of a product that this device knows to be paid for and not given. */
  getClientCompensateProduct(): string | undefined {
    return undefined;
  }

  /** The player has it now. */
  processClientCompensateProduct(_code: string): void {}

  findProduct(_code: string): PaidProduct | undefined {
    return undefined;
  }
}
