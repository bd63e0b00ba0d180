/** Something that is sold for money. */
export interface Product {
  readonly price: number;
  /** Gives the player what he has paid for. */
  compensate(onTaken: () => void): void;
}
