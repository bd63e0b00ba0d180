import { type Reader, read } from '../../../framework/core/read';
import { isKnownUnit } from '../../model/island/isKnownUnit';
import type { UnitFilter } from '../../model/unitFilters';
import type { QuestRecord } from './Quest';
import type { QuestsRecord } from './Quests';
import { QuestsConfig } from './QuestsConfig';

const readUnit: Reader<UnitFilter> = read.record({
  type: read.text,
  code: read.text,
  stage: read.whole(0),
});

const readQuest: Reader<QuestRecord> = read.record(
  {
    id: read.text,
    goal: read.amount,
    amount: read.amount,
    progress: read.amount,
    fresh: read.oneOf(1, true, false),
    unit: readUnit,
    configIndex: read.amount,
  },
  'id',
);

const readRecord = read.record({ quests: read.list(readQuest), selected: read.whole(-1), seed: read.whole(0) });

/** Reads stored quests and drops unknown, repeated and incomplete ones. */
export function readQuests(stored: unknown): QuestsRecord {
  const { quests = [], ...record } = readRecord(stored) ?? {};
  return { ...record, quests: quests.map(renameOldQuest).filter(isValid) };
}

/** Replaces two old ids that each meant two quests. */
function renameOldQuest(record: QuestRecord): QuestRecord {
  const { id, configIndex } = record;
  if (id === 'woodsource_1') return { ...record, id: configIndex === 1 ? 'woodsource_1_1' : 'woodsource_1_0' };
  return id === 'wood_9' && configIndex === 1 ? { ...record, id: 'wheat_4' } : record;
}

function isValid({ id, unit }: QuestRecord, place: number, list: QuestRecord[]): boolean {
  const row = Object.hasOwn(QuestsConfig, id) ? QuestsConfig[id] : undefined;
  if (!row || list.findIndex((one) => one.id === id) !== place) return false;
  if (row.dynamic?.getUnit && !unit?.code) return false;
  return !unit?.code || isKnownUnit({ code: unit.code, stage: unit.stage ?? 0 });
}
