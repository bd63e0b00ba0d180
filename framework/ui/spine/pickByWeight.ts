/** One of the names, the more often the larger its weight is. */
export function pickByWeight(weights: Record<string, number>, random = Math.random): string {
  let rest = random() * Object.values(weights).reduce((sum, weight) => sum + weight, 0);
  for (const [name, weight] of Object.entries(weights)) {
    rest -= weight;
    if (rest <= 0) return name;
  }
  return Object.keys(weights).at(-1)!;
}
