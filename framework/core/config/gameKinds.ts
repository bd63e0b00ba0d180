/** The kinds of games, with their type and subtype. A game's module names its kind. */
export const gameKinds = {
  merge: { type: 'merge' },
  match3: { type: 'match3' },
  /** Words on a board of letters. */
  words: { type: 'board' },
  /** Words in stacks of letters, with boosters of their own. */
  stacks: { type: 'board', subtype: 'stacks' },
  solitaire: { type: 'solitaire' },
  /** Two pictures with differences to find. */
  differences: { type: 'differences', subtype: 'knockoutGame' },
  /** Any other game with levels. It has no boosters before a level, and needn't know how to apply them. */
  other: { type: 'match3', subtype: 'other' },
} as const satisfies Record<string, { type: string; subtype?: string }>;

export type GameKind = keyof typeof gameKinds;
/** Most rules of the framework only ask for the type. `board` stands for word games. */
export type GameType = (typeof gameKinds)[GameKind]['type'];
