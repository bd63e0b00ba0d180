import { EventEmitter } from '../../framework/core/EventEmitter';
import { noop } from '../../framework/core/noop';
import type { FogTile } from '../progression/fog/FogTile';
import type { Cell } from './Cell';
import { findEmptySlot, type SlotOptions } from './findEmptySlot';
import { findPath } from './findPath';
import { type Direction, ISO_NEIGHBORS, Iso } from './Iso';
import { createLayers, type IslandLayers, isSlope, type MapRow, type VisibleBox } from './islandLayers';
import { type IsoRect, isoRectContainsPoint, isoRectGetCenter } from './isoRect';
import {
  LAYER_FOG,
  LAYER_GROUND,
  LAYER_UNITS,
  LAYER_WATER,
  TILE_GREEN_LEVEL_1,
  TILE_GREEN_LEVEL_2,
  TILE_GROW,
  TILE_WATER,
} from './mapLayers';
import { getTerrainFrames, TERRAIN_EMPTY, TERRAIN_GREEN } from './terrains';
import type { Unit } from './Unit';
import { UnitIndex } from './UnitIndex';
import { isApplicable, type UnitFilter } from './unitFilters';

const VISIBLE_BOX: VisibleBox = { width: 0.5, height: 0.5 };
const WATER_BORDER = 10;

/** A named area of the level. One with a fog block's name is covered by that fog. */
export interface Region {
  positions: Cell[];
  head?: Cell;
}

/** A decoration without a function. */
export interface DecoratorRecord extends Cell {
  code: string;
  dx?: number;
  dy?: number;
  rotation?: number;
  scale?: number;
}

export interface MapOptions {
  visibleBox?: VisibleBox;
  /** Width of the water around the visible box, in cells. */
  waterBorder?: number;
  regions?: Record<string, Region>;
  decorators?: DecoratorRecord[];
  /** One string a row, one letter a cell. */
  terrains?: readonly string[];
}

export interface CenterOptions {
  duration?: number;
  silent?: boolean;
  callback?: () => void;
  /** Area of the screen in which the cell may end up: distances from the edges as fractions of the screen. */
  visibleBox?: { left?: number; right?: number; top?: number; bottom?: number };
}

type LayerValue = { [L in keyof IslandLayers]: IslandLayers[L] extends (infer T)[][] ? T : never };
type LayerId = 0 | 1 | 2 | 3 | 4;

export interface MapEvents {
  setValue: [layer: number, x: number, y: number];
  changeDragging: [unit?: Unit];
  showMergeBonus: [units: readonly Unit[]];
  stop: [];
}

/**
 * The grid of the island: ground, units and fog of each cell. It finds merge groups, free cells and paths. On the
 * screen, x grows to the upper right and y to the lower right.
 */
export class Map2d extends EventEmitter<MapEvents> {
  static readonly RADIUS_SMALL = 3;
  static readonly RADIUS_BIG = 5;
  static readonly RADIUS_FULL = 9;

  /** Creates the view of a value in a layer. */
  onAdd: (layer: number, x: number, y: number, value: unknown) => void = noop;
  /** Creates a view above all cells. */
  onAnimationsAdd: (value: unknown) => void = noop;
  onCenterTo: (x: number, y: number, options?: CenterOptions) => void = noop;
  /** Moves the camera until all cells are visible. */
  onShowCells: (cells: readonly Cell[], options?: CenterOptions) => void = noop;
  /** True when no control covers the units in these cells. */
  isClear: (cells: readonly Cell[]) => boolean = () => true;
  /** True when a taller unit in front hides the one on a cell. */
  isHidden: (cell: Cell) => boolean = () => false;
  onAddTarget: (x: number, y: number) => void = noop;
  onZoomTo: (options: { zoom: number; direction?: 'in' | 'out'; duration?: number }) => void = noop;
  onDiscoverView: () => unknown = noop;

  readonly width: number;
  readonly height: number;
  readonly visibleBox: VisibleBox;
  readonly waterBorder: number;
  readonly regions: Record<string, Region>;
  /** Drawn by the map view. */
  readonly decorators: DecoratorRecord[];
  readonly terrains: string[][];
  readonly layers: IslandLayers;
  /** Base cell of queries by direction. */
  readonly pointer: Cell = { x: 0, y: 0 };
  /** The visible cells; undefined without a scene. */
  screenRect?: IsoRect;
  private screenCenter?: Cell;
  dragging?: Unit;

  private readonly units = new UnitIndex();
  private readonly closed = new Set<number>();
  /** Cells where units can stand, row by row. */
  private readonly grounds: Cell[] = [];

  constructor(rows: readonly MapRow[], options: MapOptions = {}) {
    super();
    const box = { ...(options.visibleBox ?? VISIBLE_BOX) };
    if (!box.cutLeft && !box.cutRight) box.cutLeft = box.cutRight = (1 - (box.width ?? 1)) / 2;
    this.visibleBox = box;
    this.waterBorder = options.waterBorder ?? WATER_BORDER;
    this.regions = options.regions ?? {};
    this.decorators = options.decorators ?? [];
    this.terrains = (options.terrains ?? []).map((row) => [...row]);
    this.height = rows.length;
    this.width = rows[0]?.length ?? 0;
    this.layers = createLayers(rows, box, this.waterBorder);
    this.constructTerrains();
    this.constructGrowth();
  }

  // ——— What is at a cell ———

  getUnit(x: number, y: number): Unit | undefined {
    return this.layers[LAYER_UNITS][y]?.[x];
  }

  /** Returns the unit on a cell; for a part of a large unit, the large unit. */
  getUnitWithHead(x: number, y: number): Unit | undefined {
    const unit = this.getUnit(x, y);
    return unit?.head ?? unit;
  }

  getFog(x: number, y: number): FogTile | undefined {
    return this.layers[LAYER_FOG][y]?.[x];
  }

  /** True for grass of either plateau. Takes a cell, or a direction from the pointer. */
  isGround(x: number | Direction, y?: number): boolean {
    if (typeof x !== 'number') return isGrass(this.getGround(x));
    if (this.closed.size > 0 && this.closed.has(x + (y as number) * this.width)) return false;
    return isGrass(this.layers[LAYER_GROUND][y as number]?.[x]);
  }

  /** True for ground without a unit or fog. */
  isEmpty(x: number, y: number): boolean {
    return this.isGround(x, y) && !this.getUnit(x, y) && !this.getFog(x, y);
  }

  /** Counts the free cells. One is reserved for a dragged unit, which may have to return. */
  countEmptySlots(): number {
    const free = this.grounds.reduce((count, { x, y }) => (this.isEmpty(x, y) ? count + 1 : count), 0);
    return this.dragging ? free - 1 : free;
  }

  getTerrain(x = this.pointer.x, y = this.pointer.y): string {
    return this.terrains[y]?.[x] ?? TERRAIN_GREEN;
  }

  setTerrain(x: number, y: number, letter: string): void {
    this.terrains[y]![x] = letter;
  }

  /**
   * Returns the image names of a cell's terrain. Takes a cell, a direction from the pointer, or nothing for the
   * pointer.
   */
  getTerrainFrames(x: number | Direction = Iso.SAME, y?: number): Record<string, string> {
    const cell = typeof x === 'number' ? { x, y: y as number } : this.fromPointer(x);
    return getTerrainFrames(this.getTerrain(cell.x, cell.y));
  }

  // ——— Seen from the pointer ———

  setPointer(x: number, y: number): void {
    this.pointer.x = x;
    this.pointer.y = y;
  }

  getGround(side: Direction): number | string | undefined {
    const { x, y } = this.fromPointer(side);
    return this.layers[LAYER_GROUND][y]?.[x];
  }

  isWater(side: Direction): boolean {
    const { x, y } = this.fromPointer(side);
    return this.layers[LAYER_WATER][y]?.[x] === TILE_WATER;
  }

  /** Writes a value and notifies the listeners. */
  setValue<L extends LayerId>(layer: L, side: Direction, value: LayerValue[L] | undefined): void {
    const { x, y } = this.fromPointer(side);
    this.write(layer, x, y, value);
    this.trigger('setValue', layer, x, y);
  }

  // ——— Middle and screen ———

  getMapCenterCell(): Cell {
    return { x: Math.round(this.width / 2), y: Math.round(this.height / 2) };
  }

  getScreenCenterCell(): Cell | undefined {
    return this.screenCenter;
  }

  isScreenCell(x: number, y: number): boolean {
    return !!this.screenRect && isoRectContainsPoint(this.screenRect, x, y);
  }

  /** True when the player can see and touch the units in all these cells. */
  isInReach(cells: readonly Cell[]): boolean {
    return cells.every(({ x, y }) => this.isScreenCell(x, y)) && this.isClear(cells);
  }

  /** `center` can differ from the rectangle's centre by a cell, since the rectangle has whole cells only. */
  setScreenRect(rect: IsoRect, center = isoRectGetCenter(rect)): void {
    this.screenRect = rect;
    this.screenCenter = center;
  }

  getView(): unknown {
    return this.onDiscoverView();
  }

  // ——— Queries ———

  /** Returns the ground cells without fog, row by row. */
  listAvailableGrounds(): Cell[] {
    return this.grounds.filter(({ x, y }) => !this.getFog(x, y));
  }

  /** Returns all units, also those under fog, row by row. */
  listUnits(): Unit[] {
    // `filter` skips the holes of sparse rows.
    return this.layers[LAYER_UNITS].flatMap((row) => row.filter((unit) => unit !== undefined));
  }

  /** Returns the units that players can reach, row by row. */
  listAvailableUnits(filter?: UnitFilter | readonly UnitFilter[]): Unit[] {
    const code = filter && 'code' in filter ? filter.code : undefined;
    const units = code === undefined ? this.listUnits() : this.units.list(code);
    return units.filter((unit) => isApplicable(filter, unit) && this.isAvailable(unit));
  }

  /** Returns the units around a cell, nearest first. */
  listUnitsFromPointByCircle(x: number, y: number): Unit[] {
    const cells = [{ x, y }];
    for (let radius = 1; radius <= Map2d.RADIUS_FULL; radius++) {
      const corners = [Iso.HORIZONTAL_LEFT, Iso.UP_ABOVE, Iso.HORIZONTAL_RIGHT, Iso.DOWN_BELOW];
      const cell = { x, y: y + radius };
      for (const side of corners) {
        for (let step = 0; step < radius; step++) {
          cells.push({ ...cell });
          cell.x += side.x;
          cell.y += side.y;
        }
      }
    }
    return cells.flatMap((cell) => {
      const unit = this.getUnit(cell.x, cell.y);
      return unit && this.isGround(cell.x, cell.y) && !this.getFog(cell.x, cell.y) ? [unit] : [];
    });
  }

  // ——— Changes ———

  /** Writes a value without creating a view; see `onAdd`. */
  add<L extends LayerId>(layer: L, x: number, y: number, value: LayerValue[L]): void {
    this.write(layer, x, y, value);
  }

  remove(layer: LayerId, x: number, y: number): void {
    this.write(layer, x, y, undefined);
  }

  /** Creates the unit's view, unless a fast player has already moved or merged the unit. */
  showUnit(unit: Unit): void {
    if (this.getUnit(unit.x, unit.y) === unit) this.onAdd(LAYER_UNITS, unit.x, unit.y, unit);
  }

  /** Blocks a cell whose saved unit this version can't read. A later version may need the record. */
  closeCell(x: number, y: number): void {
    this.closed.add(x + y * this.width);
    this.listGrounds();
  }

  setDragging(unit: Unit | undefined): void {
    this.dragging = unit;
    this.trigger('changeDragging', unit);
  }

  showMergeBonus(units: Unit[]): void {
    this.trigger('showMergeBonus', units);
  }

  stop(): void {
    for (const unit of this.listUnits()) unit.clear();
    this.trigger('stop');
  }

  // ——— Searches ———

  /** Returns the cell and all connected cells with units that merge with the given one, nearest first. */
  bfs(x: number, y: number, unit: Unit): Cell[] {
    const seen = new Set([x + y * this.width]);
    const group: Cell[] = [{ x, y }];
    for (const cell of group) {
      for (const side of ISO_NEIGHBORS) {
        const next = { x: cell.x + side.x, y: cell.y + side.y };
        const key = next.x + next.y * this.width;
        if (seen.has(key) || !this.isGround(next.x, next.y) || this.getFog(next.x, next.y)) continue;
        if (!this.getUnit(next.x, next.y)?.isMergeable(unit)) continue;
        seen.add(key);
        group.push(next);
      }
    }
    return group;
  }

  /** Returns the best free cell near the start, or undefined. */
  findEmptySlot(x: number, y: number, unit?: Unit, options?: SlotOptions, excluded?: readonly Cell[]) {
    return findEmptySlot(this, { x, y }, unit, options, excluded);
  }

  findPath(from: Cell, to: Cell): Cell[] | undefined {
    return findPath(this, from, to);
  }

  // ——— Building ———

  /** Fills missing terrain letters. Ground without a letter is green. */
  constructTerrains(): void {
    for (let y = 0; y < this.height; y++) {
      const row = this.terrains[y] ?? [];
      for (let x = 0; x < this.width; x++) {
        row[x] ??= TERRAIN_EMPTY;
        if (row[x] === TERRAIN_EMPTY && this.isGround(x, y)) row[x] = TERRAIN_GREEN;
      }
      this.terrains[y] = row;
    }
  }

  /** Turns lower grass below the upper plateau into slopes: on the whole map, or around one upper cell. */
  constructGrowth(x?: number, y?: number): void {
    const ground = this.layers[LAYER_GROUND];
    const cells =
      x === undefined || y === undefined
        ? ground.flatMap((row, atY) => [...row.keys()].map((atX) => ({ x: atX, y: atY })))
        : [Iso.DOWN_LEFT, Iso.DOWN_RIGHT, Iso.DOWN_BELOW].map((side) => ({ x: x + side.x, y: y + side.y }));
    for (const cell of cells) {
      if (!isSlope(ground, cell.x, cell.y)) continue;
      this.setPointer(cell.x, cell.y);
      this.setValue(LAYER_GROUND, Iso.SAME, TILE_GROW);
    }
    this.listGrounds();
  }

  private listGrounds(): void {
    this.grounds.length = 0;
    for (let y = 0; y < this.height; y++)
      for (let x = 0; x < this.width; x++) if (this.isGround(x, y)) this.grounds.push({ x, y });
  }

  private isAvailable({ x, y }: Cell): boolean {
    return this.isGround(x, y) && !this.getFog(x, y);
  }

  private fromPointer({ x, y }: Cell): Cell {
    return { x: this.pointer.x + x, y: this.pointer.y + y };
  }

  private write<L extends LayerId>(layer: L, x: number, y: number, value: LayerValue[L] | undefined): void {
    const row = this.layers[layer][y] as (typeof value)[];
    if (layer === LAYER_UNITS) {
      const place = x + y * this.width;
      if (row[x]) this.units.remove(row[x] as unknown as Unit, place);
      if (value) this.units.add(value as unknown as Unit, place);
    }
    row[x] = value;
  }
}

const isGrass = (value: number | string | undefined) => value === TILE_GREEN_LEVEL_1 || value === TILE_GREEN_LEVEL_2;
