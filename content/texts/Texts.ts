/** Texts by their keys. Some keys have variants, one of which is drawn. */
export type Texts = Record<string, string | string[]>;

/** A language as its translator writes it: what the English files hold, in their order. */
export interface Translation {
  /** Translations of `framework.ts`, `notifications.ts` and `game.ts`, by key. */
  texts: Texts;
  /** The names of things by family: that of the whole family first, then one for each stage. */
  names: Record<string, readonly string[]>;
  /** Dialogue of the islanders at the start of a quest, line by line. */
  stories: Record<string, readonly string[]>;
}
