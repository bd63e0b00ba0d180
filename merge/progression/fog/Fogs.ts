import { read } from '../../../framework/core/read';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { type MapUnit, readMapUnit } from '../../model/readMapUnit';
import { getPositionKey } from '../../model/unitKeys';
import { type BattlePlan, FogBlock } from './FogBlock';
import { FogBlockedGround } from './FogBlockedGround';
import { FogsConfig } from './FogsConfig';

const readIds = read.list(read.text);

/** All closed fog blocks. A region of the level starts closed when `FogsConfig` has a row for it. */
export class Fogs {
  /** Opens the battle scene and calls `done` when it is shown. */
  onPlayBattle: (plan: BattlePlan, done: () => void) => void = (_plan, done) => done();

  /** Closed blocks by id. */
  readonly blocks: Record<string, FogBlock> = {};
  /** All units of the level, sorted by column. */
  readonly fakeUnits: readonly MapUnit[];
  readonly blockedGrounds: FogBlockedGround;
  private readonly unitsByCell: ReadonlyMap<string, MapUnit>;

  constructor(record?: unknown) {
    const opened = readIds(record) ?? [];
    this.unitsByCell = new Map(this.game.levelContent.field.map((unit) => [getPositionKey(unit), readMapUnit(unit)]));
    this.fakeUnits = [...this.unitsByCell.values()].sort((a, b) => a.x - b.x || a.y - b.y);
    for (const [id, rule] of Object.entries(FogsConfig))
      if (!rule.opened && !opened.includes(id)) this.close(new FogBlock(this, id, rule));
    this.blockedGrounds = new FogBlockedGround(this);
    this.blockedGrounds.updateBlockedGrounds();
  }

  /** Returns the ids of all blocks that aren't closed. */
  save(): string[] {
    return Object.keys(FogsConfig).filter((id) => this.isOpened(id));
  }

  getFakeUnit(x: number, y: number): MapUnit | undefined {
    return this.unitsByCell.get(getPositionKey({ x, y }));
  }

  isOpened(id: string): boolean {
    return !this.blocks[id];
  }

  getBlockById(id: string): FogBlock | undefined {
    return this.blocks[id];
  }

  /** Removes an opened block, updates the others and saves. */
  open(id: string): void {
    delete this.blocks[id];
    this.updateBlockedGrounds();
    this.calcFogStates();
    this.game.storeSave();
  }

  calcFogStates(): void {
    for (const block of Object.values(this.blocks)) block.calcState();
  }

  onChangeGameLevel(): void {
    this.calcFogStates();
  }

  onChangeWandsAmount(): void {
    for (const block of Object.values(this.blocks)) block.onChangeWandsAmount();
  }

  /** Uncovers cells that can be reached now. Call it when an obstacle is removed. */
  updateBlockedGrounds(): void {
    this.blockedGrounds.updateBlockedGrounds();
  }

  /** Returns the block in the state nearest to open. */
  findAvailableFogBlock(): FogBlock | undefined {
    const blocks = Object.values(this.blocks).filter(({ state }) => state !== FogBlock.UNAVAILABLE);
    const best = Math.max(...blocks.map(({ state }) => state));
    return blocks.find(({ state }) => state === best);
  }

  /** Returns the cheapest block that lacks only wands: its progress bar is shown. */
  findBlockWithProgress(): FogBlock | undefined {
    return Object.values(this.blocks)
      .filter((block) => block.state === FogBlock.CANTOPEN && !block.isMoney() && !block.isSpecial())
      .sort((a, b) => a.getOpenPrice() - b.getOpenPrice())[0];
  }

  /** Returns a block whose price in wands can be paid; its other conditions may still be missing. */
  findFogReadyToOpen(): FogBlock | undefined {
    return Object.values(this.blocks).find((block) => !block.isMoney() && block.canOpen());
  }

  /** Covers a block's region, unless the level lacks it or a unit of the player stands in it. */
  private close(block: FogBlock): void {
    const { map, isRegularGame } = this.game;
    const region = map.regions[block.id];
    if (!region) return;
    if (isRegularGame && region.positions.some(({ x, y }) => map.getUnit(x, y))) {
      console.log(`Units available in closed fog - ${block.id} - open it`);
      return;
    }
    const { head } = region;
    for (const { x, y } of region.positions) block.add(x, y, x === head?.x && y === head.y);
    this.blocks[block.id] = block;
  }

  private get game(): Merge {
    return getGame();
  }
}
