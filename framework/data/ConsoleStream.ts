/** Answers for a build without a support chat, which alone can ask to read the player's console. */
export class ConsoleStream {
  enable(_onExpired?: () => void): void {}

  disable(): void {}
}
