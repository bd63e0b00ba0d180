import { Messages } from '../core/Messages';
import { parseJson } from '../core/parseJson';
import { type Reader, read } from '../core/read';
import { toArray } from '../core/toArray';
import type { Reward } from '../data/rewards/Reward';

/** Episode and level that a gift sets, both counted from 0. */
export interface GiftProgress {
  episode: number;
  level: number;
}

/** A gift of the support team. One of the fields is set. */
export interface Gift {
  presents?: Reward;
  progress?: GiftProgress;
  /** True when only other games can use the gift, for example one for heroes. */
  isForeign?: boolean;
}

const amounts = ['gold', 'stars', 'exp', 'gun', 'wardrobe', 'lives', 'coins', 'wands'] as const;

/** Support tools send some numbers as text. */
const number =
  (from: number): Reader<number> =>
  (value) =>
    read.whole(from)(typeof value === 'string' && value.trim() ? Number(value) : value);

const readUnit = read.record({ code: read.text, stage: number(0) }, 'code', 'stage');
/** An empty text means 0. */
const readAmount: Reader<number> = (value) => (value === '' ? 0 : number(0)(value));
const readPresent = read.record({ type: read.text, amount: readAmount }, 'type', 'amount');
const readProgress = read.record({ episode: number(0), level: number(0) }, 'episode', 'level');

/** Reads the text of a gift message. Returns undefined when it holds no gift that can be given. */
export function readGift(text: string): Gift | undefined {
  const { presents, progress, metha } = Object(parseJson(text)) as Record<string, unknown>;
  if (Array.isArray(presents)) {
    const reward = readPresents(presents);
    const kinds = Object.keys(reward);
    if (kinds.length === 0) return undefined;
    return kinds.some((kind) => kind !== 'herolevels') ? { presents: reward } : { isForeign: true };
  }
  if (progress !== undefined) {
    const place = readProgress(progress);
    return place && { progress: place };
  }
  return metha === undefined ? undefined : { isForeign: true };
}

/** Entries of the same kind add up. Unknown and unreadable entries are ignored. */
function readPresents(entries: readonly unknown[]): Reward {
  const reward: Reward = {};
  for (const entry of entries) {
    const present = readPresent(entry);
    if (present) addPresent(reward, present, entry);
  }
  return reward;
}

function addPresent(reward: Reward, { type, amount }: { type: string; amount: number }, entry: unknown): void {
  if (type === 'unit') {
    const unit = readUnit(entry);
    if (unit) reward.unit = [...toArray(reward.unit ?? []), { ...unit, amount: amount || 1 }];
    return;
  }
  if (!amount) return;
  const kind = amounts.find((name) => name === type);
  const [, booster] = /^booster(\d+)$/.exec(type) ?? [];
  const [, hero] = /^hl(\w+)$/.exec(type) ?? [];
  if (kind) reward[kind] = (reward[kind] ?? 0) + amount;
  else if (type === 'unlimitedLives' || type === 'worker')
    reward[type] = { title: Messages.get('messages:AMOUNT_HOURS', { amount }), interval: `${amount} hour` };
  else if (hero) reward.herolevels = [...(reward.herolevels ?? []), [hero, amount]];
  else if (booster) reward.boosters = { ...reward.boosters, [booster]: (reward.boosters?.[booster] ?? 0) + amount };
}
