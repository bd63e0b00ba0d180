import { humanReadableNumber } from '../core/humanReadableNumber';
import { Messages } from '../core/Messages';
import { parseJson } from '../core/parseJson';
import { type Reader, read } from '../core/read';
import { toArray } from '../core/toArray';
import { keepPayable } from '../data/rewards/payable';
import type { Reward } from '../data/rewards/Reward';
import type { OfferedProgress } from '../flow/Metha';
import { quarvel } from '../quarvel';

/** Episode and level that a gift sets, both counted from 0. */
export interface GiftProgress {
  episode: number;
  level: number;
}

/** A gift of the support team. One of the fields is set. */
export interface Gift {
  presents?: Reward;
  progress?: GiftProgress;
  /** Progress in the game around the levels. */
  metha?: OfferedProgress;
  /** True when this game can't use the gift, for example heroes in a game without them. */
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
const readSimple = read.record({ simple: read.record({ current: number(0) }, 'current') }, 'simple');

/** Reads the text of a gift message. Returns undefined when it holds no gift that can be given. */
export function readGift(text: string): Gift | undefined {
  const { presents, progress, metha } = Object(parseJson(text)) as Record<string, unknown>;
  if (Array.isArray(presents)) {
    const reward = readPresents(presents);
    if (Object.keys(reward).length === 0) return undefined;
    return keepPayable(reward) ? { presents: reward } : { isForeign: true };
  }
  if (progress !== undefined) {
    const place = readProgress(progress);
    if (!place) return undefined;
    const { episode, level } = place;
    // The island's levels have no episodes: the player gets the level that the chat names.
    const isIsland = quarvel.config.type === 'merge';
    return { progress: isIsland ? { episode: 0, level: humanReadableNumber(episode, level) - 1 } : place };
  }
  if (metha === undefined) return undefined;
  const offer = readBackground(metha) ?? quarvel.metha.getMainObject().readProgress?.(metha);
  return offer ? { metha: offer } : { isForeign: true };
}

/** Reads a new background for the levels. Only some word games have them. */
function readBackground(metha: unknown): OfferedProgress | undefined {
  const { simple } = quarvel;
  const index = readSimple(metha)?.simple.current;
  if (!simple || index === undefined || index >= simple.amount) return undefined;
  return {
    question: Messages.get('AdminSetMethaProgress.Text', { bgIndex: index }),
    accept: () => simple.setCurrent(index),
  };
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
