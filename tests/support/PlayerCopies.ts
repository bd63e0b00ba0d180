/** The fields of a session request that the server uses. */
interface SessionRequest {
  progressCompare?: number;
  usersSyncs?: { event?: number };
}

/** A player's progress on the server. */
interface Copy {
  /** Session key. Only the browser that opened the latest session may change the copy. */
  key: string;
  /** Time of the last stored upload, by the clock of the browser that sent it. */
  event?: number;
  /** Like `event`, but reset by a new session. */
  latest: number;
  /** Latest value of each sync task. */
  tasks: Record<string, unknown>;
}

const FAMILY = 'units_';

/** Stores players' progress. When two browsers differ, the one with more progress wins; the other one gets its copy. */
export class PlayerCopies {
  readonly byId = new Map<string, Copy>();
  private lastKey = 0;

  /** Returns no key when the browser is up to date, and a key without `sync` to request its whole progress. */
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

  /** Stores the changes of the current session. Ignores uploads that arrive after newer ones. */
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

  /** Returns a player's whole progress as other browsers get it, with the units of all families in one record. */
  compose(id: string): Record<string, unknown> {
    const entries = Object.entries(this.byId.get(id)?.tasks ?? {});
    const units = entries.filter(([name]) => name.startsWith(FAMILY));
    const others = entries.filter(([name]) => !name.startsWith(FAMILY));
    const byFamily = units.map(([name, family]) => [name.slice(FAMILY.length), family] as const);
    return structuredClone({ ...Object.fromEntries(others), units: Object.fromEntries(byFamily) });
  }
}
