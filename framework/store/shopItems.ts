/** What each tab of the shop sells, by the keys of its products and in the order of its tiles. */
export const shopItems: Record<number, readonly string[]> = {};
