import { describe, expect, it } from 'vitest';
import { Families, getFamily, getStageData } from './Families';
import type { StageData } from './Family';
import { Recipes } from './Recipes';

const stage = (code: string, index: number) => getStageData({ code, stage: index });

describe('Families', () => {
  it('lists the families in the order that decides the next hero', () => {
    const codes = Object.keys(Families);
    expect(codes.filter((code) => getFamily(code).type === 'hero')).toEqual(
      'dwarf king bear elf warlock troll knight'.split(' '),
    );
    expect(codes.every((code) => getFamily(code).code === code)).toBe(true);
  });

  it.each<[string, number, StageData]>([
    ['wood', 0, { buildable: '0 seconds', removable: true }],
    ['wood', 2, { buildable: '15 seconds', createPrize: { exp: 2, coins: 1 } }],
    ['wood', 7, { buildable: '2 hour', pulsing: true, unmergeable: true, createPrize: { exp: 25, coins: 15 } }],
    ['wood', 9, { buildable: '24 hour', castle: true, createPrize: { exp: 250, coins: 75 } }],
    ['stone', 2, { buildable: '40 seconds' }],
    ['stone', 8, { buildable: '8 hour', resourceCollectible: true, createPrize: { exp: 150, coins: 20 } }],
    ['sapphire', 9, { buildable: '12 hour', createPrize: { exp: 300, coins: 25 } }],
    ['sapphire', 11, { createPrize: { exp: 3000, coins: 75 } }],
    ['coins', 4, { value: 30, collectible: true, shine: true }],
    ['wands', 0, { value: 5, divideCollectible: true }],
    ['knight', 9, { heroitem: true, createPrize: { exp: 70, coins: 7 } }],
    ['knight', 10, { makesorder: true, unmergeable: true }],
    ['treasure', 2, { chest: true, energyPrize: 36, createPrize: { exp: 2, coins: 0 } }],
    ['magicplant', 8, { magicplant: { listPrize: [{ code: 'crystal', stage: 3 }], timeout: '24 hours' } }],
    ['woodgenerator', 2, { generator: {} }],
  ])('%s, stage %i', (code, index, expected) => {
    expect(stage(code, index)).toMatchObject(expected);
  });

  it("the lowest coins and rubies can't be collected", () => {
    expect([stage('coins', 0), stage('rubies', 0)].some((data) => data.collectible || data.createPrize)).toBe(false);
  });

  it('every recipe needs only fruit and lists soldiers before other prizes', () => {
    for (const { ingredients, prize } of Recipes) {
      expect(Object.keys(ingredients).every((code) => getFamily(code).type === 'fruit')).toBe(true);
      const ranks = prize.map(({ code, stage }) => (code === 'wands' ? 0 : 10) - stage);
      expect(ranks).toEqual([...ranks].sort((a, b) => a - b));
    }
  });
});
