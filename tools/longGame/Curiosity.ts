import type { Unit } from '../../merge/model/Unit';
import type { UnitKind } from '../../merge/model/UnitRecord';
import { equals } from '../../merge/model/unitFilters';
import type { Hand } from './Hand';
import { listGroups, mergeUnits } from './mergeUnits';
import type { Trader } from './Trader';

/** Finds moves that make a visit worthwhile: a new unit, or the end of a quest. */
export class Curiosity {
  constructor(
    private readonly hand: Hand,
    private readonly trader: Trader,
  ) {}

  /** True when merging three of these would give a new unit, so they are worth keeping. */
  isPromising(unit: Unit): boolean {
    const { quests } = this.hand.game.quests;
    return !unit.isLast() && !quests.some((quest) => quest.unit?.code === unit.code) && this.isNew(nextOf(unit));
  }

  /** Makes or buys something new. Returns false when nothing new is possible. */
  satisfy(): boolean {
    const { hand, trader } = this;
    // Quests ask for two units of each building material, and merging five gives two: keep materials for last.
    const groups = listGroups(hand, 2).sort(([a], [b]) => Number(isMaterial(a!)) - Number(isMaterial(b!)));
    const threes = groups.filter(({ length }) => length >= 3);
    const pairs = groups.filter((group) => !isCrystal(group[0]!) && this.isExciting(group[0]!));
    const [crystal] = hand.game.map.listAvailableUnits({ code: 'crystal', stage: 3 });
    return (
      threes.some((group) => this.isExciting(group[0]!) && mergeUnits(hand, group, 3)) ||
      trader.buyNews() ||
      // A fully grown crystal replaces the third unit.
      (!!crystal && pairs.some((group) => mergeUnits(hand, [...group, crystal], 3))) ||
      (pairs.length > 0 && threes.some((group) => isCrystal(group[0]!) && mergeUnits(hand, group, 3)))
    );
  }

  private isExciting(unit: Unit): boolean {
    const next = nextOf(unit);
    const quest = this.hand.game.quests.quests.find((one) => equals(one.unit, next));
    return this.isNew(next) || (!!quest && quest.goal - quest.progress === 1);
  }

  private isNew(unit: UnitKind): boolean {
    return !this.hand.game.unitsLibrary.isOpened(unit);
  }
}

const nextOf = ({ code, stage }: Unit): UnitKind => ({ code, stage: stage + 1 });
const isCrystal = (unit: Unit) => unit.code === 'crystal';
const isMaterial = (unit: Unit) => unit.getType() === 'resource';
