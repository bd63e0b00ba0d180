/** An offer to enlarge a reward of a won level. */
export interface RewardOffer {
  /** Amount that the offer adds to a reward. */
  calcAmount: (reward: number) => number;
  label: string;
  /** Price in gold. Missing for offers that cost watching an advert. */
  price?: number;
  isMultiplier: boolean;
}

/**
 * Reads an offer: what it does to the reward, and what it costs.
 *
 *     x2@100    doubles the reward for 100 gold
 *     +10[=]    adds 10 for a watched advert
 */
export function parseOffer(text: string): RewardOffer {
  const [, factor, amount, price] = /^(?:x([23])|\+(\d+))(?:\[=\]|@(\d+))$/.exec(text) ?? [];
  if (!factor && !amount) throw new Error(`Invalid offer of the victory window: ${text}`);
  return {
    calcAmount: (reward) => (factor ? (Number(factor) - 1) * reward : Number(amount)),
    label: factor ? `x${factor}` : `+${amount}`,
    price: price === undefined ? undefined : Number(price),
    isMultiplier: factor !== undefined,
  };
}
