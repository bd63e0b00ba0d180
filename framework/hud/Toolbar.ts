/** Answers for a game without buttons below its main scene: there is none to point at. */
export class Toolbar {
  anyItemWithForce(): object | undefined {
    return undefined;
  }

  showAnyForce(): void {}
}
