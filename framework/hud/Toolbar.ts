/** Stand-in for games without buttons below the main scene. */
export class Toolbar {
  anyItemWithForce(): object | undefined {
    return undefined;
  }

  showAnyForce(): void {}

  /** Shows or hides the buttons after a change. */
  updateItems(_silent?: boolean): void {}
}
