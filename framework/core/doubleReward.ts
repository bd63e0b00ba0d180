export interface DoubledReward {
  gold?: number;
  exp?: number;
  stars?: number;
  lives?: number;
  boosters?: Record<string, number>;
}

/** Doubles what a reward holds, in place; other things in it stay single. */
export function doubleReward<Reward extends DoubledReward>(reward: Reward): Reward {
  for (const kind of ['gold', 'exp', 'stars', 'lives'] as const) {
    const amount = reward[kind];
    if (amount !== undefined) reward[kind] = (amount * 2) as Reward[typeof kind];
  }
  const { boosters } = reward;
  for (const id in boosters) boosters[id]! *= 2;
  return reward;
}
