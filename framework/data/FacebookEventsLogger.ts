/** Answers for platforms without these statistics. */
export class FacebookEventsLogger {
  logEvent(_name: string, _parameters?: Record<string, unknown>): void {}
}
