import { read } from '../../core/read';

/** Somebody whom the player can be compared with. */
export interface Profile {
  id: string | number;
  name: string;
  avatar?: string;
}

/** One line of a competition's table. */
export interface Competitor extends Profile {
  amount: number;
  /** Only on the player's own line. */
  player?: boolean;
  /** Nobody's yet: it becomes somebody when there are profiles. */
  fake?: boolean;
  /** How strong the opponent plays. */
  force?: number;
  /** When the opponent sleeps: from start to finish. */
  sleep?: { s: number; f: number };
  /** When the amount changed last. */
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
