/** Stand-in for platforms without Facebook's analytics. */
export class FacebookEventsLogger {
  logEvent(_name: string, _parameters?: Record<string, unknown>): void {}
}
