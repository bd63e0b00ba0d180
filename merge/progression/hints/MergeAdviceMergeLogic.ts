import { Random } from '../../../framework/core/Random';
import { shuffle } from '../../../framework/core/shuffle';
import type { Cell } from '../../model/Cell';
import { ISO_NEIGHBORS } from '../../model/Iso';
import { LAYER_UNITS } from '../../model/mapLayers';
import { getKey, getPositionKey } from '../../model/unitKeys';
import { Cluster } from './Cluster';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Number of equal units in the smallest merge. */
const MIN_MERGE = 3;

/** Finds units that can be merged now, or moved together. The same map always gives the same move. */
export class MergeAdviceMergeLogic extends MergeAdviceBaseLogic {
  override readonly period = 1500;

  override findMove(): Move | undefined {
    const kinds = this.getClusters();
    const { minUnits = MIN_MERGE } = this.options;
    const big = kinds.flat().filter(({ cells }) => cells.length >= minUnits);
    const cluster = big.find((one) => one.isInReach()) ?? big.sort(Cluster.WEIGHT_COMPARATOR)[0];
    if (cluster) {
      const kind = kinds.find((clusters) => clusters.includes(cluster))!;
      return this.createMove(this.merge(cluster), [cluster], kind);
    }
    const largest = kinds.filter((kind) => countCells(kind) >= minUnits).sort((a, b) => countCells(b) - countCells(a));
    const isEnoughInReach = (kind: Cluster[]) => countCells(kind.filter((one) => one.isInReach())) >= MIN_MERGE;
    const kind = largest.find(isEnoughInReach) ?? largest[0];
    if (!kind) return undefined;
    const chosen = takeEnough([...kind].sort(Cluster.WEIGHT_COMPARATOR));
    return this.createMove(this.combine(chosen), chosen, chosen);
  }

  /** Returns all clusters, also those of a single unit, grouped by kind of unit. */
  getClusters(): Cluster[][] {
    const { map } = this.game;
    const covered = new Set<string>();
    const kinds = new Map<string, Cluster[]>();
    for (const unit of this.listAvailableUnits()) {
      if (covered.has(getPositionKey(unit)) || !unit.isMergeable(unit)) continue;
      const cells = unit.listMergeAtPoint(unit.x, unit.y) ?? [{ x: unit.x, y: unit.y }];
      for (const cell of cells) covered.add(getPositionKey(cell));
      const key = getKey(unit);
      kinds.set(key, [...(kinds.get(key) ?? []), new Cluster(unit, cells, map)]);
    }
    return [...kinds.values()];
  }

  /** Returns a drag of one unit onto its neighbour. The cluster's other units stay connected. */
  merge({ cells, stage }: Cluster): [Cell, Cell] | undefined {
    Random.seed(100 * cells.length + stage);
    const mixed = shuffle([...cells]);
    const start = mixed.find((cell, index) => this.canLeave(cell, mixed[(index + 1) % mixed.length]!, cells.length));
    const drop = start && shuffle([...cells]).find((cell) => isBeside(cell, start));
    return drop && [start, drop];
  }

  /** Returns a drag of a unit from one cluster onto another, or beside a single unit. */
  combine(clusters: readonly Cluster[]): [Cell, Cell] | undefined {
    const bySize = [...clusters].reverse().sort((a, b) => b.cells.length - a.cells.length);
    const target = bySize.find(({ cells }) => cells.length > 1 || this.findAdjacentCell(cells[0]!));
    const source = bySize.find((cluster) => cluster !== target);
    if (!target || !source) return undefined;
    Random.seed(100 * clusters.length + source.stage);
    const start = Random.choose(source.cells)!;
    const drop = target.cells.length > 1 ? Random.choose(target.cells) : this.findAdjacentCell(target.cells[0]!);
    return drop && [start, drop];
  }

  private createMove(drag: [Cell, Cell] | undefined, taken: readonly Cluster[], kind: readonly Cluster[]) {
    if (!drag) return undefined;
    const [, drop] = drag;
    const dropFirst = (cells: readonly Cell[]) => [drop, ...cells.filter(({ x, y }) => x !== drop.x || y !== drop.y)];
    const mergeCluster = dropFirst(taken.flatMap(({ cells }) => cells));
    if (!this.options.highlight) return { cells: drag, mergeCluster };
    return { cells: mergeCluster, mergeCluster, highlight: kind.flatMap(({ cells }) => cells) };
  }

  /** True when the rest of a cluster stays connected while this unit is dragged. */
  private canLeave(cell: Cell, other: Cell, size: number): boolean {
    const { map } = this.game;
    const unit = map.getUnit(cell.x, cell.y)!;
    map.remove(LAYER_UNITS, cell.x, cell.y);
    const rest = map.getUnit(other.x, other.y)?.listMergeAtPoint(other.x, other.y);
    map.add(LAYER_UNITS, cell.x, cell.y, unit);
    return rest?.length === size - 1;
  }

  /** Returns an empty cell beside a unit, or one whose unit can be pushed away. */
  private findAdjacentCell({ x, y }: Cell): Cell | undefined {
    const { map } = this.game;
    const sides = [
      { x, y: y + 1 },
      { x, y: y - 1 },
      { x: x + 1, y },
      { x: x - 1, y },
    ].filter((cell) => map.isGround(cell.x, cell.y) && !map.getFog(cell.x, cell.y));
    const isEmpty = (cell: Cell) => !map.getUnit(cell.x, cell.y);
    return sides.findLast(isEmpty) ?? sides.findLast((cell) => map.getUnit(cell.x, cell.y)?.isMoveable());
  }
}

const countCells = (clusters: readonly Cluster[]) => clusters.reduce((sum, { cells }) => sum + cells.length, 0);

/** Returns as many clusters as a merge needs, at least two. */
function takeEnough(clusters: readonly Cluster[]): Cluster[] {
  const taken: Cluster[] = [];
  for (const cluster of clusters) if (taken.length < 2 || countCells(taken) < MIN_MERGE) taken.push(cluster);
  return taken;
}

const isBeside = (a: Cell, b: Cell) => ISO_NEIGHBORS.some((side) => a.x + side.x === b.x && a.y + side.y === b.y);
