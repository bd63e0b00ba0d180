import { read } from '../../../framework/core/read';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { type MapUnit, readMapUnit } from '../../model/readMapUnit';
import { getPositionKey } from '../../model/unitKeys';
import { type BattlePlan, FogBlock } from './FogBlock';
import { FogBlockedGround } from './FogBlockedGround';
import { FogsConfig } from './FogsConfig';

const readIds = read.list(read.text);

/** The land that the player has yet to conquer. Each region of the level that the fog table knows starts closed. */
export class Fogs {
  /** The battlefield takes over; `done` when it is in sight. */
  onPlayBattle: (plan: BattlePlan, done: () => void) => void = (_plan, done) => done();

  /** The land that is still closed, by id. */
  readonly blocks: Record<string, FogBlock> = {};
  /** What the level puts on the island, column by column. */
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

  /** The ids of all land that isn't closed. */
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

  /** A block has opened: its neighbours may be next. */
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

  /** An obstacle has gone. */
  updateBlockedGrounds(): void {
    this.blockedGrounds.updateBlockedGrounds();
  }

  /** The land that is nearest to being opened. */
  findAvailableFogBlock(): FogBlock | undefined {
    const blocks = Object.values(this.blocks).filter(({ state }) => state !== FogBlock.UNAVAILABLE);
    const best = Math.max(...blocks.map(({ state }) => state));
    return blocks.find(({ state }) => state === best);
  }

  /** The land for which the player gathers soldiers. */
  findBlockWithProgress(): FogBlock | undefined {
    return Object.values(this.blocks)
      .filter((block) => block.state === FogBlock.CANTOPEN && !block.isMoney() && !block.isSpecial())
      .sort((a, b) => a.getOpenPrice() - b.getOpenPrice())[0];
  }

  /** Land for which there are enough soldiers, whatever else it takes. */
  findFogReadyToOpen(): FogBlock | undefined {
    return Object.values(this.blocks).find((block) => !block.isMoney() && block.canOpen());
  }

  /** Covers a block's region. Land that the level lacks, or where the player already has something, stays open. */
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
    return Game.currentGame as Merge;
  }
}
