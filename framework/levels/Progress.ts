/** Answers for a build without friends: nobody's progress is known but the player's. */
export class Progress {
  initialize(): void {}
}
