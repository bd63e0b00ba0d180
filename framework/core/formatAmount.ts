/** Separates the last three digits: 1050 becomes "1 050". */
export function formatAmount(amount: number): number | string {
  if (amount < 1000) return amount;
  const thousands = Math.floor(amount / 1000);
  return `${thousands} ${String(amount - 1000 * thousands).padStart(3, '0')}`;
}
