import { expect, test } from 'vitest';
import type { GameType } from '../../core/config/gameKinds';
import type { ProjectName } from '../../core/config/projects';
import { createCatalogue } from './createCatalogue';

const create = (type: GameType, name: ProjectName = 'hollowmere', source = 'facebook') =>
  createCatalogue({ type, name, source });

test('each game has its own packs and amounts, and products keep their numbers', () => {
  const merge = create('merge');
  const keys = Object.keys(merge);
  expect([keys.indexOf('buyExp10'), keys.indexOf('coins3000')]).toEqual([0, 45]);
  expect(merge.gold500).toMatchObject({ price: 2.99, reward: { gold: 200 }, videoReward: { gold: 50 } });
  expect(merge.gold500!.id).toMatchObject({ facebook: '500gold.html', yandex: '500gold', mymailru: 21 });

  const match3 = create('match3', 'gumdrift', 'ios');
  expect(Object.keys(match3).slice(0, keys.length + 1)).toEqual([...keys, 'sweetPack']);
  expect(match3.tastyPack!.reward).toEqual({ gold: 3800, boosters: { 0: 3, 1: 3, 5: 3, 6: 3, 7: 3 } });
  expect([match3.epicPack!.price, match3.subsWeek!.price]).toEqual([99.99, 4.99]);
  expect(create('differences').honeyPack!.reward).toEqual({ gold: 6000, boosters: { 8: 7, 9: 7 } });
  expect(create('solitaire', 'trumpetal').sweetPack).toBeUndefined();
  expect(create('board', 'whiskertumble').eyePack2!.reward).toEqual({ boosters: { 14: 10 } });
});

test('a build changes single fields of a product, or removes it', () => {
  const products = { gold3800: false, gold500: { price: 1, id: { yandex: 'x' } as never } } as const;
  const catalogue = createCatalogue({ type: 'merge', name: 'hollowmere', source: 'yandex', products });
  expect(catalogue.gold3800).toBeUndefined();
  expect(catalogue.gold500).toMatchObject({ price: 1, id: { yandex: 'x', android: '500gold' }, reward: { gold: 200 } });
});
