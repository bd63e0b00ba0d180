export interface DoubledReward {
  gold?: number;
  exp?: number;
  stars?: number;
  lives?: number;
  boosters?: Record<string, number>;
}

/** Doubles the amounts of gold, experience, stars, lives and boosters in place; other rewards stay as they are. */
export function doubleReward<Reward extends DoubledReward>(reward: Reward): Reward {
  for (const kind of ['gold', 'exp', 'stars', 'lives'] as const) {
    const amount = reward[kind];
    if (amount !== undefined) reward[kind] = (amount * 2) as Reward[typeof kind];
  }
  const { boosters } = reward;
  for (const id in boosters) boosters[id]! *= 2;
  return reward;
}
