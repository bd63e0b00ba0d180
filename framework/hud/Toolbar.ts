/** Stand-in for games without buttons below the main scene. */
export class Toolbar {
  /** Returns a button by its type. */
  getItem(_type: number): { isVisible(): boolean } | undefined {
    return undefined;
  }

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
