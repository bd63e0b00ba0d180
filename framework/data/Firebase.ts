/** Stand-in for platforms without Firebase. */
export class Firebase {
  init(): void {}

  logEvent(_name: string, _parameters: Record<string, unknown>): void {}

  setScreenName(_screen: string | undefined, _scene: string | undefined): void {}
}
