export type EventParameters = Record<string, unknown>;

/** Hears of everything that the player does. This one belongs to builds that count nothing, and forgets it. */
export class EventsLogger {
  logEvent(_name: string, _parameters?: EventParameters): void {}
}
