/** The number in a price text of a shop: "€ 12,50" is 12.5. */
export function extractNumber(text: string | undefined): number | undefined {
  if (!text) return undefined;
  return Number.parseFloat(text.replace(/[^\d.,]/g, '').replaceAll(',', '.'));
}
