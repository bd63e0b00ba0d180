/** Returns the number in a shop's price text: "€ 12,50" gives 12.5. */
export function extractNumber(text: string | undefined): number | undefined {
  if (!text) return undefined;
  return Number.parseFloat(text.replace(/[^\d.,]/g, '').replaceAll(',', '.'));
}
