import { type Reader, read } from '../core/read';

/** A mission as it is stored. */
export interface MissionRecord {
  type: number;
  started?: number;
  result?: number;
  currency?: number;
  /** The end of the event that it belongs to. */
  eventFinishTime?: number;
  /** What its kind keeps besides. */
  details?: object;
  /** Its prize has been paid. */
  rewarded?: boolean;
}

/** When the last mission of a kind went: from then on the kind rests. */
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

/** Missions and kinds that rest, in one list. Games of old kept them apart. */
export function listRecords(stored: unknown): readonly unknown[] {
  if (Array.isArray(stored)) return stored;
  const { missions = [], lastRemoved = {} } = readOldRecord(stored) ?? {};
  const resting = Object.entries(lastRemoved).map(([type, time]) => ({ type: Number(type), lastRemoved: time }));
  return [...missions, ...resting];
}
