/** Stand-in for games without buttons below the main scene. */
export class Toolbar {
  anyItemWithForce(): object | undefined {
    return undefined;
  }

  showAnyForce(): void {}

  /** Keeps the buttons in their places while a hint points at one. */
  freezeUpdates(): void {}
  unfreezeUpdates(): void {}

  /** Shows or hides the buttons after a change. */
  updateItems(_silent?: boolean): void {}
}
