/** Sets the last three digits apart: 1050 is shown as "1 050". */
export function formatAmount(amount: number): number | string {
  if (amount < 1000) return amount;
  const thousands = Math.floor(amount / 1000);
  return `${thousands} ${String(amount - 1000 * thousands).padStart(3, '0')}`;
}
