export interface EventRecord {
  /** The features that the event switches on, for example "xmas". */
  features?: string[];
  /** Parameters of these features. */
  options?: Record<string, unknown>;
  projects?: string[];
  networks?: string[];
  start?: string;
  finish?: string;
  /** True to show it in debug mode only. */
  debug?: boolean;
  /** In debug mode, this value replaces all other conditions. */
  toolApplicable?: boolean;
}

/** A period in which special features are on. */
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

  /** Dates are in universal time, but mean the same local time in every time zone. */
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
