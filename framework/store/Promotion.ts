import { calcSource } from '../core/platform/calcSource';
import { isOkApp } from '../core/platform/isOkApp';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { checkAvailable } from '../data/checkAvailable';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';

/** Another game of ours, and where its players find it on each platform. */
export interface PromotedGame {
  id: string;
  sources: Record<string, string>;
}

const games = [
  ...['hollowmere', 'spellbrook', 'whiskertumble', 'cardmarrow', 'laurelrun', 'reedjaw'],
  ...['brothline', 'gumdrift', 'candlewick', 'mistharbor', 'spotwhistle', 'glyphwater'],
];
const readRecord = read.record({ processed: read.list(read.text) });

/** Shows our other games, each once before it begins anew. */
export class Promotion {
  static readonly AVAILABLE = { episode: 1, level: 10 };
  static readonly SINCE_START = parseInterval('10 seconds');

  /** The games that the player has seen, in that order. */
  private processed: string[];
  private readonly createdTime = Date.now();

  constructor() {
    const record = readRecord(DataLoader.load(DataLoaderTypes.PROMOTION));
    this.processed = record?.processed ?? [];
    if (!record) this.save();
  }

  isReady(): boolean {
    const isSoon = Date.now() - this.createdTime <= Promotion.SINCE_START;
    return !isSoon && !isOkApp() && checkAvailable(Promotion.AVAILABLE) && Boolean(this.getFirstAvailable());
  }

  /** The game that it is the turn of, where the player's platform has one. */
  getFirstAvailable(): PromotedGame | undefined {
    const source = calcSource();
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

/** These platforms tell the other game where its new player comes from. */
function markLinks({ facebook, android, ...links }: Record<string, string>, from: string): Record<string, string> {
  return {
    ...links,
    ...(facebook && { facebook: `${facebook}?channel=${from}` }),
    ...(android && { android: `${android}&utm_source=${from}` }),
  };
}
