import { engineHooks } from '../hooks';

/**
 * Calls its members every frame. A member added during a round waits for the next one; one removed during it isn't
 * called any more. A round allocates nothing, and a failing member doesn't stop the others.
 */
export class FrameList<T> {
  private readonly members: (T | undefined)[] = [];
  private readonly places = new Map<T, number>();
  private running = false;

  constructor(private readonly visit: (member: T, seconds: number) => void) {}

  get size(): number {
    return this.places.size;
  }

  add(member: T): void {
    if (this.places.has(member)) return;
    this.places.set(member, this.members.length);
    this.members.push(member);
  }

  delete(member: T): void {
    const place = this.places.get(member);
    if (place === undefined) return;
    this.places.delete(member);
    this.members[place] = undefined;
  }

  run(seconds: number): void {
    if (this.running) return;
    this.running = true;
    const length = this.members.length;
    for (let i = 0; i < length; i++) {
      const member = this.members[i];
      if (member === undefined) continue;
      try {
        this.visit(member, seconds);
      } catch (error) {
        engineHooks.report(error as Error);
      }
    }
    this.running = false;
    if (this.places.size < this.members.length) this.closeGaps();
  }

  private closeGaps(): void {
    let end = 0;
    for (let i = 0; i < this.members.length; i++) {
      const member = this.members[i];
      if (member === undefined) continue;
      if (i !== end) {
        this.members[end] = member;
        this.places.set(member, end);
      }
      end++;
    }
    this.members.length = end;
  }
}
