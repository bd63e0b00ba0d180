/** What a game sends when it asks for a session, as far as the server looks at it. */
interface SessionRequest {
  progressCompare?: number;
  usersSyncs?: { event?: number };
}

/** What the server has of one player. */
interface Copy {
  /** Only who has this key may change the copy: the browser that asked last. */
  key: string;
  /** When the browser sent what it last brought: by its own clock, which is nobody else's. */
  event?: number;
  /** The same, within this session. */
  latest: number;
  /** The latest value of every task. */
  tasks: Record<string, unknown>;
}

const FAMILY = 'units_';

/** The players of a game server: it keeps the copy of whoever has come further, and gives it to the others. */
export class PlayerCopies {
  readonly byId = new Map<string, Copy>();
  private lastKey = 0;

  /** Without a key in the answer the browser is in step; a key alone asks for everything that it has. */
  openSession(id: string, key: string, request: SessionRequest): { key?: string; sync?: Record<string, unknown> } {
    const copy = this.byId.get(id) ?? { key: '', latest: 0, tasks: {} };
    if (copy.key === key) return {};
    this.byId.set(id, copy);
    copy.key = `key ${++this.lastKey}`;
    copy.latest = 0;
    const { progressCompare: ours = -1 } = (copy.tasks.users ?? {}) as SessionRequest;
    const { progressCompare: theirs = 0, usersSyncs } = request;
    const hasSeenOurs = (usersSyncs?.event ?? 0) >= (copy.event ?? 0);
    return ours > theirs || (ours === theirs && !hasSeenOurs)
      ? { key: copy.key, sync: this.compose(id) }
      : { key: copy.key };
  }

  /** Stores the changes of who is in step; what was under way for longer than newer ones counts no more. */
  store(id: string, key: string, changes: Record<string, unknown>): { error?: number } {
    const copy = this.byId.get(id);
    if (copy?.key !== key) return { error: 99 };
    const { usersSyncs, ...tasks } = changes;
    const { event = 0 } = usersSyncs as { event?: number };
    if (event < copy.latest) return {};
    Object.assign(copy.tasks, tasks);
    copy.event = event;
    copy.latest = event;
    return {};
  }

  /** Everything of a player, as it is sent to his other browsers: the island in one piece. */
  compose(id: string): Record<string, unknown> {
    const entries = Object.entries(this.byId.get(id)?.tasks ?? {});
    const units = entries.filter(([name]) => name.startsWith(FAMILY));
    const others = entries.filter(([name]) => !name.startsWith(FAMILY));
    const byFamily = units.map(([name, family]) => [name.slice(FAMILY.length), family] as const);
    return structuredClone({ ...Object.fromEntries(others), units: Object.fromEntries(byFamily) });
  }
}
