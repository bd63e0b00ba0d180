import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { Buildable } from '../../model/components/Buildable';
import { Chest } from '../../model/components/Chest';
import { FRUIT_STAGE } from '../../model/components/Fruit';
import { Families } from '../../model/families/Families';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { getAllStagesTargets, getPreviousStagesTargets, isApplicable, type UnitFilter } from '../../model/unitFilters';
import type { Quest } from './Quest';

/** Types of units that can contain any unit. They are suggested last, in this order. */
const CONTAINERS = ['chest', 'source', 'generator'];
/** Number of equal units in the smallest merge. */
const MIN_MERGE = 3;

/** Shows the best place to continue a quest, or a notice when there is none. */
export function pointAtQuest(game: Merge, quest: Quest): void {
  const cell = findFogHead(game, quest);
  const units = quest.type === 'openfog' || quest.type === 'opendragon' ? [] : listTargets(game, quest);
  const target = cell ?? units[0];
  if (!target) {
    quarvel.notification.create('messages:Quest.find.empty');
  } else if (quest.type === 'merge') {
    const { minUnits } = quest.config;
    game.advice.setLogic('merge', { targets: units, minUnits, highlight: true });
    game.advice.startHintOnce();
  } else {
    game.map.onCenterTo(target.x, target.y);
    game.map.onAddTarget(target.x, target.y);
  }
}

function findFogHead({ fogs }: Merge, { type }: Quest): Cell | undefined {
  if (type === 'openfog') return fogs.findAvailableFogBlock()?.head;
  return type === 'opendragon' ? fogs.getBlockById('dragonIsland')?.head : undefined;
}

/** Returns units that help with the quest, the best one first. */
function listTargets(game: Merge, quest: Quest): Unit[] {
  const candidates = listCandidates(game, quest);
  const counts = new Map<string, number>();
  for (const unit of candidates) if (canMerge(unit)) counts.set(unit.getKey(), (counts.get(unit.getKey()) ?? 0) + 1);
  const countOf = (unit: Unit) => counts.get(unit.getKey()) ?? 0;

  const center = game.map.getScreenCenterCell() ?? game.map.getMapCenterCell();
  const distanceOf = ({ x, y }: Cell) => Math.max(Math.abs(x - center.x), Math.abs(y - center.y));
  return candidates
    .filter((unit) => {
      if (quest.type === 'merge') return canMerge(unit) && countOf(unit) >= (quest.config.minUnits ?? 0);
      return !canMerge(unit) || countOf(unit) >= MIN_MERGE || unit.getType() === 'chest';
    })
    .map((unit) => ({
      unit,
      score: scoreOf(unit, quest),
      hidden: Number(game.map.isHidden(unit)),
      distance: distanceOf(unit),
    }))
    .sort((a, b) => a.score - b.score || a.hidden - b.hidden || a.distance - b.distance)
    .map(({ unit }) => unit);
}

const canMerge = (unit: Unit) => unit.isMergeable(unit);

function listCandidates(game: Merge, { type, unit, dynamic }: Quest): Unit[] {
  const { map } = game;
  const suppliers = dynamic.listSuppliers?.(unit);
  if (suppliers) return map.listAvailableUnits([unit!, ...suppliers]);
  switch (type) {
    case 'merge':
      return map.listAvailableUnits();
    case 'spawn':
      return findOrigins(game, unit, 0);
    case 'harvest':
    case 'prizeharvested':
      return findOrigins(game, unit, 1);
    case 'build':
      return findOrigins(game, unit, 1).filter((one) => !isFinished(one));
    default:
      return map.listAvailableUnits(unit);
  }
}

/** True when nothing more is built at the unit. After a reload, a finished castle has no `Buildable` component. */
const isFinished = (unit: Unit) =>
  unit.findComponent(Buildable)?.isCompleted() ?? (unit.getType() === 'resource' && unit.isLast());

/** Returns the units that can become the wanted one, contain it or grow it. Otherwise returns any container. */
function findOrigins(game: Merge, wanted: UnitFilter | undefined, shift: number): Unit[] {
  const units = game.map.listAvailableUnits(listOrigins(game, wanted, shift));
  const useful = units.filter((unit) => canGive(unit, wanted));
  return useful.length > 0 ? useful : units;
}

function canGive(unit: Unit, { code, type = Families[code ?? '']?.type }: UnitFilter = {}): boolean {
  const kind = { code, type };
  const chest = unit.findComponent(Chest);
  if (chest) return chest.listAvailable().some((content) => isApplicable(kind, content));
  if (isApplicable(kind, unit)) return true;
  if (type === 'resource') return !code || unit.getResource() === code;
  return unit.getType() === (type === 'magicplant' ? 'fruit' : 'source');
}

/**
 * Returns filters for the units from which `unit` can be made: lower stages, its type, and all containers. Seeds of the
 * magic plant come from harvests.
 */
function listOrigins({ unitsLibrary }: Merge, { type, code, stage }: UnitFilter = {}, shift: number): UnitFilter[] {
  const containers = CONTAINERS.flatMap((type) => unitsLibrary.listCodesByType(type)).flatMap(getAllStagesTargets);
  if (!code || !Families[code]) return type ? [{ type }, ...containers] : containers;
  const family = stage === undefined ? getAllStagesTargets(code) : getPreviousStagesTargets(code, stage + shift);
  const fruits = Families[code].type === 'magicplant' ? unitsLibrary.listCodesByType('fruit') : [];
  return [...family, ...fruits.map((fruit) => ({ code: fruit, stage: FRUIT_STAGE - 1 })), ...containers];
}

/**
 * Returns a score, the lowest for the best unit: the quest's own family first, then its highest stage. Among building
 * sites of a quest without a stage, the lowest one is best.
 */
function scoreOf(target: Unit, { type, unit }: Quest): number {
  const isOpenSite = type === 'build' && unit && unit.stage === undefined && isApplicable(unit, target);
  const takesLowest = isOpenSite && !Buildable.IsBuilt(target);
  let score = takesLowest ? target.stage - 20 : -target.stage;
  if (unit?.code && target.code === unit.code) score -= 2000;
  if (unit?.type && target.getType() === unit.type) score -= 1000;
  return score + 100 * (CONTAINERS.indexOf(target.getType() ?? '') + 1);
}
