/** The drawn size of one cell of the island. */
export const cellSize = { width: 174, height: 100 };
