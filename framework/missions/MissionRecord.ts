import { type Reader, read } from '../core/read';

/** Stored state of a mission. */
export interface MissionRecord {
  type: number;
  started?: number;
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
}

const readDetails: Reader<object> = (value) =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? value : undefined;

export const readMission: Reader<MissionRecord> = read.record(
  {
    type: read.whole(0),
    started: read.time,
    result: read.number(),
    currency: read.number(),
    eventFinishTime: read.time,
    details: readDetails,
    rewarded: read.flag,
  },
  'type',
);

export const readCooldown: Reader<CooldownRecord> = read.record(
  { type: read.whole(0), lastRemoved: read.time },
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
