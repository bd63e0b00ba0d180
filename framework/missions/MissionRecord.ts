import { type Reader, read } from '../core/read';

/** Stored state of a mission. */
export interface MissionRecord {
  type: number;
  started?: number;
  /** When the clock was first found to be before `started`, in epoch milliseconds. */
  clockBehindSince?: number;
  result?: number;
  currency?: number;
  /** End of the scheduled event, in epoch milliseconds. */
  eventFinishTime?: number;
  /** Additional state of the mission's type. */
  details?: object;
  /** True when the prize has been paid. */
  rewarded?: boolean;
}

/** Start of a type's cooldown: the time at which its last mission was removed. */
export interface CooldownRecord {
  type: number;
  lastRemoved: number;
  /** The removed mission. It returns if its time turns out not to be over, because the clock was ahead. */
  ended?: MissionRecord;
}

const readDetails: Reader<object> = (value) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? value : undefined;

export const readMission: Reader<MissionRecord> = read.record(
  {
    type: read.whole(0),
    started: read.time,
    clockBehindSince: read.time,
    result: read.number(),
    currency: read.number(),
    eventFinishTime: read.time,
    details: readDetails,
    rewarded: read.flag,
  },
  'type',
);

export const readCooldown: Reader<CooldownRecord> = read.record(
  { type: read.whole(0), lastRemoved: read.time, ended: readMission },
  'type',
  'lastRemoved',
);

const readOldRecord = read.record({ missions: read.list((value) => value), lastRemoved: read.table(read.time) });

/** Returns mission and cooldown records in one list. Old versions stored them separately. */
export function listRecords(stored: unknown): readonly unknown[] {
  if (Array.isArray(stored)) return stored;
  const { missions = [], lastRemoved = {} } = readOldRecord(stored) ?? {};
  const resting = Object.entries(lastRemoved).map(([type, time]) => ({ type: Number(type), lastRemoved: time }));
  return [...missions, ...resting];
}
