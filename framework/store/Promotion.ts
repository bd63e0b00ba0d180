import { isOkApp } from '../core/platform/isOkApp';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { Availables } from '../data/Availables';
import { checkAvailable } from '../data/checkAvailable';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';

/** Another game of the family, with its link on each platform. */
export interface PromotedGame {
  id: string;
  sources: Record<string, string>;
}

const games = [
  'hollowmere',
  'spellbrook',
  'whiskertumble',
  'cardmarrow',
  'laurelrun',
  'reedjaw',
  'brothline',
  'gumdrift',
  'candlewick',
  'mistharbor',
  'spotwhistle',
  'glyphwater',
];
const readRecord = read.record({ processed: read.list(read.text) });

/** Advertises the family's other games in turn. Each is shown once before the list starts again. */
export class Promotion {
  static readonly SINCE_START = parseInterval('10 seconds');

  /** Ids of the games already shown, oldest first. */
  private processed: string[];
  private readonly createdTime = Date.now();

  constructor() {
    const record = readRecord(DataLoader.load(DataLoaderTypes.PROMOTION));
    this.processed = record?.processed ?? [];
    if (!record) this.save();
  }

  isReady(): boolean {
    const isSoon = Date.now() - this.createdTime <= Promotion.SINCE_START;
    return !isSoon && !isOkApp() && checkAvailable(Availables.PROMOTION) && Boolean(this.getFirstAvailable());
  }

  /** Returns the next game that exists on the player's platform. */
  getFirstAvailable(): PromotedGame | undefined {
    const { source } = quarvel.config;
    const here = this.getPromotions().filter(({ sources }) => sources[source]);
    const next = here.find(({ id }) => !this.processed.includes(id));
    if (next || this.processed.length === 0) return next;
    this.reset();
    return here[0];
  }

  setProcessed({ id }: PromotedGame): void {
    this.processed.push(id);
    this.save();
  }

  reset(): void {
    this.processed = [];
    this.save();
  }

  private getPromotions(): PromotedGame[] {
    const { name, projectLinks } = quarvel.config;
    return games
      .filter((id) => id !== name && projectLinks[id])
      .map((id) => ({ id, sources: markLinks(projectLinks[id]!, name) }));
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.PROMOTION, { processed: this.processed });
  }
}

/** Adds the name of this game to the links, so that the other game can count where its players come from. */
function markLinks({ facebook, android, ...links }: Record<string, string>, from: string): Record<string, string> {
  return {
    ...links,
    ...(facebook && { facebook: `${facebook}?channel=${from}` }),
    ...(android && { android: `${android}&utm_source=${from}` }),
  };
}
