export interface EventRecord {
  /** What the event switches on, such as "xmas". */
  features?: string[];
  /** What those features want to know. */
  options?: Record<string, unknown>;
  projects?: string[];
  networks?: string[];
  start?: string;
  finish?: string;
  /** Only for developers. */
  debug?: boolean;
  /** Decides alone for developers, whatever the dates. */
  toolApplicable?: boolean;
}

/** A span of days in which something special is on. */
export class Event {
  readonly features: readonly string[];
  readonly options: Readonly<Record<string, unknown>>;
  readonly projects?: readonly string[];
  readonly networks?: readonly string[];
  readonly start: number;
  readonly finish: number;
  readonly debug: boolean;
  readonly toolApplicable?: boolean;

  constructor({ features = [], options = {}, start = '', finish = '', debug = false, ...limits }: EventRecord) {
    this.features = features;
    this.options = options;
    this.projects = limits.projects;
    this.networks = limits.networks;
    this.toolApplicable = limits.toolApplicable;
    this.debug = debug;
    this.start = this.convertTimezone(start);
    this.finish = this.convertTimezone(finish);
  }

  /** A date is written in universal time and means the same clock reading wherever the player lives. */
  convertTimezone(text: string): number {
    const hasNoZone = /T[\d:.]+$/.test(text);
    const date = new Date(hasNoZone ? `${text}Z` : text);
    return date.getTime() + date.getTimezoneOffset() * 60_000;
  }

  isRunning(): boolean {
    const now = Date.now();
    return this.start <= now && now <= this.finish;
  }

  getTimeBeforeStart(): number {
    return Math.max(0, this.start - Date.now()) || 0;
  }

  getTimeLeft(): number {
    return this.finish - Date.now();
  }
}
