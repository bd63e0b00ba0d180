import { describe, expect, it } from 'vitest';
import { Random } from '../../../framework/core/Random';
import { Families, getFamily } from '../families/Families';
import { combineTriples } from './CastleListPrize';
import { ChestListPrize } from './ChestListPrize';
import { type Pick, Probability } from './picks';

const unit = (key: string) => {
  const [code = '', stage] = key.split('_');
  return { code, stage: Number(stage) };
};

describe('prize rules', () => {
  it('every chest contains only existing units', () => {
    const chests = Object.values(Families).filter(({ type }) => type === 'chest');
    expect(Object.keys(ChestListPrize).sort()).toEqual(chests.map(({ code }) => code).sort());
    for (const rows of Object.values(ChestListPrize)) {
      expect(rows).toHaveLength(3);
      for (const [code, item] of rows.flatMap((row) => Object.entries(row))) {
        const units = getFamily(item.hero ? 'knight' : item.family ? 'wheat' : code).units;
        expect(units.length).toBeGreaterThanOrEqual(item.basic.length);
        if (!item.itemsProb) continue;
        expect(item.itemsProb).toHaveLength(item.basic.length);
        expect(item.itemsProb.reduce((sum, fraction) => sum + fraction, 0)).toBeCloseTo(1);
      }
    }
  });

  it.each([
    ['coins_0 wands_0 coins_0 wands_0 coins_0', 'coins_1 wands_0 wands_0'],
    [Array(9).fill('coins_0').join(' '), 'coins_2'],
    ['sacks_2 sacks_2 sacks_2', 'sacks_2 sacks_2 sacks_2'],
  ])('a castle merges %s to %s', (drawn, expected) => {
    const combined = combineTriples(drawn.split(' ').map(unit));
    expect(combined.map(({ code, stage }) => `${code}_${stage}`).join(' ')).toBe(expected);
  });

  it('Probability draws by weight, gives the remainder to the last unit, and lists rare units first', () => {
    const pick = (code: string): Pick => ({ code, stage: 0 });
    Random.seed('mine');
    const drawn = Probability(10_000, pick('rest'), [0.5, pick('often')], [0.1, pick('rare')]);
    const codes = drawn.map((one) => ('code' in one ? one.code : ''));
    const fraction = (code: string) => codes.filter((one) => one === code).length / codes.length;
    expect([fraction('often'), fraction('rare'), fraction('rest')].map((one) => one.toFixed(1))).toEqual([
      '0.5',
      '0.1',
      '0.4',
    ]);
    expect([...new Set(codes)]).toEqual(['rare', 'often', 'rest']);
  });
});
