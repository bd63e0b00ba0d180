const format = new Intl.NumberFormat('en', {
  notation: 'compact',
  maximumSignificantDigits: 3,
  roundingMode: 'trunc',
});

/** Returns an amount with at most three digits, rounded down: 12345 becomes "12.3K". */
export const shortenAmount = (amount: number): string => format.format(amount);
