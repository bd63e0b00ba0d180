import { quarvel } from '../../../framework/quarvel';
import type { Board } from '../Board';
import type { Cell } from '../Cell';
import { DeferredEffects } from '../DeferredEffects';
import type { SpawnOptions, SpawnSource } from '../spawnOptions';
import type { Unit } from '../Unit';

const APPEAR = 100;
const ANNOUNCE = 700;

/** Puts new units on free cells around their source. Returns those without a free cell. */
export function spawnUnits(game: Board, units: Unit[], source: SpawnSource, options: SpawnOptions): Unit[] {
  const { map, unitsLibrary } = game;
  const start = (options.fromNode ? game.onFindCell(source) : source) as Cell;
  const placed: Unit[] = [];
  const left: Unit[] = [];
  for (const unit of units) {
    // A hero that exists needs no more items.
    const isNeedless = unit.getType() === 'hero' && !unit.isLast() && unitsLibrary.isHeroAvailable(unit.code);
    const one = isNeedless ? game.getHeroItemReplacer(unit) : unit;
    const slot = map.findEmptySlot(start.x, start.y, one, options);
    if (!slot) {
      left.push(one);
      continue;
    }
    game.putOnMap(one, slot);
    game.onUnitAvailable(one);
    placed.push(one);
  }
  // Chests and plants keep the units without a cell; a window can't.
  if (options.fromNode) for (const unit of left) game.kickOut(unit, start);
  const affected = options.fromNode ? undefined : (source as Unit | Cell);
  const effects = new DeferredEffects();
  for (const unit of placed) game.gameEvent('spawn', { unit, affected }, effects.whenSeen);
  game.spawnAction({ placed, left, effects }, source, options);
  return left;
}

/** Units that are already on the map and have no views yet. */
export interface Spawned {
  placed: readonly Unit[];
  /** Units without a free cell. */
  left?: readonly Unit[];
  /** Released once the units have appeared. */
  effects: DeferredEffects;
}

/** Shows a spawn: sound, hint and animation. */
export function showSpawn(
  game: Board,
  { placed, left = [], effects }: Spawned,
  source: SpawnSource,
  options: SpawnOptions,
): void {
  const { counter, map } = game;
  const { delay = 0 } = options;
  const start = () => {
    if (left.length > 0) {
      quarvel.audio.playSound('@merge#url#spawn_fail_effect');
      // Units that fly out of a node come from a window, which would cover the hint.
      game.onHintMessage('messages:Spawn.nospace', options.fromNode, { left: left.length });
    } else quarvel.audio.playSound(options.sound ?? '@merge#url#spawn_start_effect');
  };
  if (delay) counter.setTimeout(start, delay);
  else start();
  counter.setTimeout(() => {
    placed.forEach((unit, place) => {
      map.showUnit(unit);
      unit.onSpawned(source, place, options);
    });
  }, delay + APPEAR);
  counter.setTimeout(() => effects.release(), delay + ANNOUNCE);
}
