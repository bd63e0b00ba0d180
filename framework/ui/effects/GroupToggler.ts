import type { HideHandler } from './HideHandler';

/** Lets several hidden nodes share one place: of each group, only the one with news is shown for a moment. */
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
