export type EventParameters = Record<string, unknown>;

/** Receives analytics events. This base class, for builds without analytics, ignores them. */
export class EventsLogger {
  logEvent(_name: string, _parameters?: EventParameters): void {}
}
