import { beforeEach, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { dressGame } from '../../../merge/styles/dressGame';
import { missionTypes } from '../../data/missionTypes';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { ImageFont } from '../../ui/text/ImageFont';
import { LabelTTF } from '../../ui/text/LabelTTF';
import {
  dailyCupLeadersRowStyle,
  dailyCupRowStyle,
  leadersRowStyle,
  type RowStyle,
} from '../../windows/table/rowStyle';
import { TableView } from '../../windows/table/TableView';
import { type RowRecord, Table } from '../competition/Table';
import type { Mission } from '../Mission';
import { MissionWindow } from './MissionWindow';

const results = ['Ann', 'me', 'Ben'].map((id, index) => ({ id, name: id, amount: 30 - index, player: id === 'me' }));
let isRunning = true;
const mission = {
  type: missionTypes.TYPE_LANTERN,
  entry: { name: 'LetterTournament' },
  getIcon: () => '@reward_icons#frame#reward_energy_png',
  isRunning: () => isRunning,
  getTimeLeft: () => 5000,
  getPrize: () => ({ gold: 50 }),
  getResults: () => results,
} as unknown as Mission;

const playSound = vi.fn();
const listCaptions = (window: MissionWindow) =>
  window.buttons!.children.map((button) => (button as never as { settings: { text: string } }).settings.text);

beforeEach(async () => {
  director.pause();
  await startToolkit({ width: 750, height: 1334, bundles: ['game', 'missions'], dress: dressGame });
  Object.assign(quarvel, {
    friends: { getPlayer: () => ({ name: 'You' }) },
    missionManager: { table: new Table() },
    user: { id: 'me' },
  });
  Object.assign(quarvel.audio, { playSound });
});

test('a running tournament offers play and help; an ended one offers its prize and plays its sound once', () => {
  const getSlot = vi.spyOn(quarvel.skins, 'getSlot');
  const running = quarvel.windows.open(MissionWindow, mission);
  // The rules of the seasons know the window by this name.
  expect(getSlot).toHaveBeenCalledWith('windowDecors', expect.objectContaining({ name: 'missionwindow' }));
  expect([listCaptions(running), !!running.helpButton]).toEqual([['PLAY'], true]);
  running.close();
  play(1);
  isRunning = false;
  for (let visit = 0; visit < 2; visit++) {
    const finished = quarvel.windows.open(MissionWindow, mission);
    expect([listCaptions(finished), finished.helpButton]).toEqual([['messages:ClaimPrize.Button.text'], undefined]);
    finished.close();
    play(1);
  }
  expect(playSound.mock.calls.filter(([sound]) => sound.includes('mission_finish'))).toHaveLength(1);
});

test('each table style shows its own columns', () => {
  const record = { id: 'player456', name: 'Bartholomew the Great', place: 12, amount: 7 };
  const read = (style: RowStyle, more: Partial<RowRecord> = {}) => {
    const texts: string[] = [];
    new TableView([{ ...record, ...more }], { kind: { style } }).runForAllChildren((node) => {
      if (node instanceof LabelTTF || node instanceof ImageFont) texts.push(node.getString());
    });
    return texts.sort();
  };
  expect(read(leadersRowStyle)).toEqual(['12', '7', 'Bartholomew the']);
  expect(read(dailyCupRowStyle, { place: 2 })).toEqual(['7', 'Bartholomew']);
  const medals = { name: '', notInTop: true, firstPlace: 4, thirdPlace: 2 };
  expect(read(dailyCupLeadersRowStyle, medals)).toEqual(['-', '0', '2', '4', 'Player_456']);
});
