import { beforeEach, expect, test, vi } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import type { CellEntry } from '../../model/UnitRecord';
import { UnitSyncer } from './UnitSyncer';

const addUpdateTask = vi.fn();
const updateInfo = vi.fn<(entries: CellEntry[]) => void>();
beforeEach(() => {
  vi.resetAllMocks();
  Object.assign(quarvel, { synchronizer: { addUpdateTask }, unitSaver: { updateInfo } });
});

test('a change marks only the affected families for upload', () => {
  const syncer = new UnitSyncer();
  syncer.loadMap([{ x: 3, y: 4, data: { code: 'wood', stage: 2, time: 5 } }]);
  expect(addUpdateTask).not.toHaveBeenCalled();
  expect(syncer.getInfo('wood')).toEqual({ '3_4': { stage: 2, time: 5 } });
  syncer.save(3, 4, { code: 'stone', stage: 0 });
  expect(addUpdateTask.mock.calls.flat()).toEqual(['units_wood', 'units_stone']);
  syncer.save(3, 4, { code: 'decorator', stage: 0 });
  expect([syncer.getInfo('wood'), syncer.getInfo('stone')]).toEqual([{}, {}]);
});

test('when two units from the server share a cell, the more important one keeps it', () => {
  new UnitSyncer().updateInfo({
    wood: { '1_1': { stage: 5 }, '2_2': { stage: 1 } },
    stone: { '2_2': { stage: 3 } },
    dwarf: { '1_1': { stage: 1 } },
  });
  const entries = updateInfo.mock.calls[0]![0];
  expect(entries.filter(({ kickout }) => !kickout).map(({ data }) => data.code)).toEqual(['dwarf', 'stone']);
  expect(entries.filter(({ kickout }) => kickout)).toHaveLength(2);
});

test('units without a cell are uploaded too and wait on the next device', () => {
  const syncer = new UnitSyncer();
  const waiting = [{ x: 1, y: 1, data: { code: 'wood', stage: 0 }, kickout: true }];
  syncer.loadMap([
    { x: 1, y: 1, data: { code: 'wood', stage: 2 } },
    { x: 2, y: 2, data: { code: 'stone', stage: 3 } },
  ]);
  syncer.setWaiting(waiting);
  expect(addUpdateTask.mock.calls.flat()).toEqual(['units_wood']);
  const sent = { wood: syncer.getInfo('wood'), stone: syncer.getInfo('stone') };
  new UnitSyncer().updateInfo(sent);
  const entries = updateInfo.mock.calls[0]![0];
  expect(entries.map(({ data, kickout = false }) => [data.code, data.stage, kickout])).toEqual([
    ['stone', 3, false],
    ['wood', 2, false],
    ['wood', 0, true],
  ]);
});

test('units of a newer version are stored and go back to the server as they came', () => {
  const syncer = new UnitSyncer();
  const units = { wood: { '1_1': { stage: 99, sparkles: 'x' }, '2_2': { stage: 0 } }, moss: { '3_3': { stage: 1 } } };
  syncer.updateInfo({ ...units, stone: { '99_3': { stage: 0 } } });
  const entries = updateInfo.mock.calls[0]![0];
  expect(entries).toContainEqual({ x: 1, y: 1, data: { code: 'wood', stage: 99, sparkles: 'x' } });
  // The older island is smaller.
  expect(entries).toContainEqual({ x: 99, y: 3, data: { code: 'stone', stage: 0 }, kickout: true });
  syncer.save(4, 4, { code: 'wood', stage: 1 });
  expect(syncer.getAllInfo()).toMatchObject({ wood: { ...units.wood, '4_4': { stage: 1 } }, moss: units.moss });
  expect(addUpdateTask.mock.calls.flat()).toEqual(['units_wood']);
});

test('an unreadable island changes nothing, and an unreadable unit is dropped alone', () => {
  const syncer = new UnitSyncer();
  for (const rubbish of [undefined, null, 'x', 7, []]) syncer.updateInfo(rubbish);
  expect(updateInfo).not.toHaveBeenCalled();
  syncer.updateInfo({ wood: { '1_1': { stage: 2 }, '2_2': { stage: 'x' }, '3': { stage: 1 }, '4_4': null }, stone: 5 });
  expect(updateInfo.mock.calls[0]![0]).toEqual([{ x: 1, y: 1, data: { code: 'wood', stage: 2 } }]);
});
