import type { HideHandler } from './HideHandler';

/** Lets hidden nodes share a place on the screen: showing a member of a group for a moment hides the others. */
export class GroupToggler {
  readonly groups: Record<string, HideHandler[]> = {};

  addToGroup(member: HideHandler, name: string): void {
    this.groups[name] = [...(this.groups[name] ?? []), member];
  }

  /** Calls back when the member is visible. */
  show(member: HideHandler, name: string, callback: () => void): void {
    for (const other of this.groups[name] ?? []) if (other !== member) other.hide();
    member.showForDuration(callback);
  }
}
