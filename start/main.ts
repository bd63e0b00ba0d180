/** The page's entry: starts the game. */
export {};
