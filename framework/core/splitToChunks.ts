/** Splits a list into `count` parts of equal length; the last may be shorter. */
export function splitToChunks<T>(list: readonly T[], count: number): T[][] {
  const size = Math.ceil(list.length / count);
  const chunks: T[][] = [];
  for (let start = 0; start < list.length; start += size) chunks.push(list.slice(start, start + size));
  return chunks;
}
