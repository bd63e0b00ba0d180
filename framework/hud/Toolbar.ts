/** Stand-in for games without buttons below the main scene. */
export class Toolbar {
  anyItemWithForce(): object | undefined {
    return undefined;
  }

  showAnyForce(): void {}
}
