/** A level as stored in its episode's bundle. Each game adds the fields of its own levels. */
export interface LevelContent {
  episodeNo?: number | string;
  levelNo?: number;
  version?: number;
  hard?: boolean;
  tricky?: boolean;
  comments?: string;
  /** Resource bundles that only this level needs. */
  bundles?: string[];
  /** The older form of `bundles`, with a single name. */
  bundleName?: string;
  /** Bundles that change the look of match-3 cells. The one for "fruit" is named "fruit_reskin…". */
  cellSkins?: string[];
  /** The player's letters, in word games. The map tells how many there are. */
  base?: string;
  /** The score of a good game, in games that keep scores. */
  score?: number;
}

/** A level can have several versions in the bundle; the newest is played. */
export type LevelEntry = LevelContent | LevelContent[];
export type LevelsDocument = LevelEntry[] | { levels: LevelEntry[]; debug?: boolean };
