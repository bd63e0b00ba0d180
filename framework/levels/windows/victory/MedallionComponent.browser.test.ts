import { expect, test } from 'vitest';
import { play } from '../../../../engine/testing/startEngine';
import { missionTypes } from '../../../data/missionTypes';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import type { Spine } from '../../../ui/spine/Spine';
import { startToolkit } from '../../../ui/testing/startToolkit';
import type { GameBase } from '../../game/GameBase';
import { listMedallionItems, MedallionComponent } from './MedallionComponent';

const open = () =>
  startToolkit({ width: 667, height: 375, bundles: ['victorywindow'], folders: ['games/stones/packed/'] });

test('shows each item for three seconds, again and again or once', async () => {
  const { scene } = await open();
  const read = (medallion: MedallionComponent) => {
    const item = medallion.children.at(-1) as Spine;
    return medallion.running ? item.spine.name.replace(/^.*\/(\w+)_json.*$/, '$1') : 'gone';
  };
  const items = { shovels: 5, slot_machine_tickets: 1, stars: 3 };
  const medallions = [new MedallionComponent(items), new MedallionComponent(items, { showOnce: true })];
  for (const medallion of medallions) scene.addChild(medallion);
  const seen: string[][] = [];
  for (const seconds of [0.3, 1, 3, 3, 3]) {
    play(seconds);
    seen.push(medallions.map(read));
  }
  expect(seen).toEqual([
    ['medallion', 'medallion'],
    ['shovel', 'shovel'],
    ['slot_machine_ticket', 'slot_machine_ticket'],
    ['star', 'star'],
    ['shovel', 'gone'],
  ]);
});

test.each([
  { name: 'gumdrift', type: Metha.HOSE, items: { slot_machine_tickets: 2 } },
  { name: 'cardmarrow', type: Metha.SIMPLE, items: { slot_machine_tickets: 2, stars: 3 } },
  { name: 'lettervane', type: Metha.SIMPLE, items: { stars: 3 } },
  { name: 'spellbrook', type: Metha.SIMPLE, items: { slot_machine_tickets: 2 } },
])('a level of $name adds $items', async ({ name, type, items }) => {
  await open();
  Object.assign(quarvel.config, { name, type: 'board' });
  Object.assign(quarvel.metha, { getType: () => type, mainObject: { amountLevelStars: () => 3 } });
  const game = {
    level: { isRegular: () => true },
    rewards: { background_clover: 2 },
    backgroundMission: { type: missionTypes.TYPE_SLOT_MACHINE },
  };
  expect(listMedallionItems(game as unknown as GameBase)).toEqual(items);
});
