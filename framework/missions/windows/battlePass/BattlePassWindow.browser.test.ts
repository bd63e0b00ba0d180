import { expect, test } from 'vitest';
import { director, type Node } from '../../../../engine';
import { play } from '../../../../engine/testing/startEngine';
import { dressGame } from '../../../../merge/styles/dressGame';
import { noop } from '../../../core/noop';
import { missionTypes } from '../../../data/missionTypes';
import { quarvel } from '../../../quarvel';
import { startToolkit } from '../../../ui/testing/startToolkit';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { BattlePassMissionLogic } from '../../BattlePassMissionLogic';
import type { Mission } from '../../Mission';
import { BattlePassWindow } from './BattlePassWindow';

test.each([
  { season: 'running', timeLeft: 86_400_000, count: '0 / 75' },
  { season: 'over', timeLeft: 0, count: '30 / 30' },
])('after a completed level, the header of a season that is $season counts to $count', async ({ timeLeft, count }) => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['battle_pass', 'game'], dress: dressGame });
  Object.assign(quarvel, { flags: {}, user: { gold: 0, on: noop }, sideBar: { resetByClassName: noop } });
  const levels = [30, 75].map((goal) => ({ goal, reward: { gold: 1 }, premiumReward: { gold: 1 } }));
  const mission = {
    type: missionTypes.TYPE_BATTLEPASS,
    entry: { levels },
    details: { progress: 30, shownProgress: 12, rewards: 1, premiumRewards: 1 },
    isRunning: () => timeLeft > 0,
    getTimeLeft: () => timeLeft,
    update: noop,
  } as unknown as Mission;
  Object.assign(mission, { logic: new BattlePassMissionLogic(mission) });
  const window = quarvel.windows.open(BattlePassWindow, mission);
  play(8);
  const texts: unknown[] = [];
  window.runForAllChildren((node: Node) => void texts.push((node as Partial<LabelTTF>).getString?.()));
  expect(texts).toContain(count);
  window.close();
  play(1);
});
