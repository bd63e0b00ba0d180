import { read } from '../../core/read';

/** Public profile of a player. */
export interface Profile {
  id: string | number;
  name: string;
  avatar?: string;
}

export interface Competitor extends Profile {
  amount: number;
  /** True for the player. */
  player?: boolean;
  /** True for a placeholder that waits for a profile. */
  fake?: boolean;
  /** Strength of an opponent, 0 to 10; with `useRealForce` its speed factor. */
  force?: number;
  /** Period in which the opponent gains nothing, in epoch milliseconds. */
  sleep?: { s: number; f: number };
  /** Epoch milliseconds of the last gain. */
  event?: number;
}

const readId = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? value : undefined);

export const readProfile = read.record({ id: readId, name: read.text, avatar: read.text }, 'id', 'name');

export const readCompetitor = read.record(
  {
    id: readId,
    name: read.text,
    avatar: read.text,
    amount: read.amount,
    player: read.flag,
    fake: read.flag,
    force: read.number(0),
    sleep: read.record({ s: read.number(), f: read.number() }, 's', 'f'),
    event: read.number(),
  },
  'id',
  'name',
  'amount',
);
