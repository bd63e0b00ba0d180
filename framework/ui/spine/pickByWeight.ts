/** Returns a random name according to the weights. */
export function pickByWeight(weights: Record<string, number>, random = Math.random): string {
  let rest = random() * Object.values(weights).reduce((sum, weight) => sum + weight, 0);
  for (const [name, weight] of Object.entries(weights)) {
    rest -= weight;
    if (rest <= 0) return name;
  }
  return Object.keys(weights).at(-1)!;
}
