import { noop } from '../../../framework/core/noop';
import { Dice } from '../../../framework/core/testing/Dice';
import { quarvel } from '../../../framework/quarvel';
import { TileModel } from '../../../framework/store/tiles/TileModel';
import { islandProducts } from '../../economy/shop/islandProducts';
import { FogBlock } from '../../progression/fog/FogBlock';
import type { Quest } from '../../progression/quests/Quest';
import type { Worker } from '../../progression/workers/Worker';
import type { Component } from '../Component';
import { calcPrice } from '../calcPrice';
import { Chest } from '../components/Chest';
import { Collectible } from '../components/Collectible';
import { Dish } from '../components/Dish';
import { MakesOrder } from '../components/MakesOrder';
import { SpecialOffer } from '../components/SpecialOffer';
import { UnitsShopComponent } from '../components/UnitsShopComponent';
import { MINIMAL_REMOVE_LEVEL } from '../InfoRecord';
import { ISO_NEIGHBORS } from '../Iso';
import type { Unit } from '../Unit';
import { dropUnit } from './dropUnit';
import type { TestWorld } from './TestWorld';

interface Move {
  does: (unit: Unit) => void;
  /** True when the move can have an effect on the unit. */
  fits?: (unit: Unit) => boolean;
}

const isOpenable = (unit: Unit) =>
  [Collectible, Chest, Dish, MakesOrder].some((type) => unit.findComponent<Component>(type));

/**
 * A simulated player who makes random moves within the rules: merges, builds, mines, cooks, buys, and restarts the
 * game. The same seed gives the same moves.
 */
export class RandomPlayer {
  /** Units that a drop has lost or duplicated. */
  readonly faults: string[] = [];
  private readonly random: Dice;

  constructor(
    private readonly world: TestWorld,
    seed: number,
  ) {
    this.random = new Dice(seed);
    world.onWindow = (name, subject, done) => this.useWindow(name, subject, done);
  }

  /** Makes a move, waits a random time and returns the move's name. */
  play(): string {
    const { world, random } = this;
    if (world.game.stopped) world.returnToIsland();
    this.prepare();
    const name = this.move();
    world.wait(random.choose([50, 350, 1200, 5000, 60000]) as number);
    return name;
  }

  /** Provides energy and rubies, so that every part of the game is reached. */
  prepare(): void {
    quarvel.lives.setAmount(200);
    this.world.player.setGold(Math.max(500, this.world.player.gold));
  }

  /** Makes a move and returns its name. */
  move(): string {
    const { world, random } = this;
    const moves: Record<string, Move> = {
      merge: { does: (unit) => this.merge(unit), fits: (unit) => this.listEquals(unit).length > 1 },
      drag: { does: (unit) => this.drag(unit) },
      tap: { does: (unit) => world.tap(unit.x, unit.y), fits: (unit) => !!unit.prizes || isOpenable(unit) },
      work: { does: (unit) => this.work(unit), fits: (unit) => this.listActions(unit).length > 0 },
      remove: { does: (unit) => this.remove(unit) },
      conquer: { does: () => this.conquer() },
      buy: { does: () => this.buy() },
      hurry: { does: () => this.hurry() },
    };
    const habits = ['merge', 'merge', 'merge', 'drag', 'tap', 'tap', 'tap', 'work', 'work'];
    const name = random.choose([...habits, ...habits, 'remove', 'conquer', 'buy', 'hurry']) as string;
    const { does, fits } = moves[name]!;
    const units = world.game.map.listAvailableUnits();
    // One move in four uses a random unit, also where the rules don't allow it.
    const unit = (fits && random.random(4) && random.choose(units.filter(fits))) || random.choose(units);
    if (unit) does(unit);
    return unit ? `${name} ${unit.getKey()} at ${unit.x}_${unit.y}` : 'nothing';
  }

  /** Merges the unit with a pair of its kind, or moves it beside a single one. */
  private merge(unit: Unit): void {
    const equals = this.listEquals(unit);
    const pair = equals.find(({ x, y }) => unit.listMergeAtPoint(x, y));
    const single = this.random.choose(equals);
    const target =
      pair ??
      (single && this.random.choose(ISO_NEIGHBORS.map((side) => ({ x: single.x + side.x, y: single.y + side.y }))));
    if (target) this.faults.push(...dropUnit(this.world, unit, target));
  }

  private listEquals(unit: Unit): Unit[] {
    const { code, stage } = unit;
    if (!unit.isMergeable(unit)) return [];
    return this.world.game.map.listAvailableUnits({ code, stage }).filter((one) => one !== unit);
  }

  private drag(unit: Unit): void {
    const cell = this.random.choose(this.world.game.map.listAvailableGrounds());
    if (cell) this.faults.push(...dropUnit(this.world, unit, cell));
  }

  /** Uses a random action of the info panel. */
  private work(unit: Unit): void {
    const action = this.random.choose(this.listActions(unit));
    unit.onInfoOpened();
    unit.onInfoClosed(action || undefined);
    if (action) action();
  }

  private listActions(unit: Unit): (() => void)[] {
    const { build, instant, energy, speedup } = unit.getInfo()?.actions ?? {};
    const hurry = () => {
      if (this.payTime(speedup?.duration)) speedup?.action();
    };
    return [build, instant, energy?.action, speedup?.duration && hurry].filter((one) => typeof one === 'function');
  }

  private remove(unit: Unit): void {
    const { gameLevel, fogs } = this.world.game;
    if (!unit.getInfo()?.actions?.remove || gameLevel.getLevel() < MINIMAL_REMOVE_LEVEL) return;
    unit.onDestruction();
    unit.remove(true);
    fogs.updateBlockedGrounds();
  }

  /** Conquers the next land, if there are enough soldiers. */
  private conquer(): void {
    const block = this.world.game.fogs.findAvailableFogBlock();
    if (block?.state === FogBlock.CANOPEN && !block.isMoney()) block.open();
  }

  /** Taps a unit with a busy worker, which offers to finish the job. */
  private hurry(): void {
    const unit = this.random.choose(this.world.game.workers.listBusy())?.unit;
    if (unit) this.world.tap(unit.x, unit.y);
  }

  /** Buys something: from a market stall, a builder, land, coins or a special offer. */
  private buy(): void {
    const { game } = this.world;
    const { random } = this;
    const offer = game.listUnitsByType(SpecialOffer)[0]?.findComponent(SpecialOffer);
    const land = Object.values(game.fogs.blocks).find((block) => block.isMoney() && block.state === FogBlock.CANOPEN);
    const stalls = game.listUnitsByType(UnitsShopComponent).map((unit) => unit.findComponent(UnitsShopComponent)!);
    const shop = game.unitsShop[random.choose(stalls)?.tab ?? -1];
    shop?.init();
    const product = shop && random.choose(shop.generateProducts());
    const purchases = [
      () => product && TileModel.Create(product).buy(noop),
      () => game.workers.buyBonusWorker(),
      () => land?.buy(),
      () => offer?.buy(),
      () => TileModel.Create(islandProducts.softCurrencySmall!).buy(noop),
    ];
    random.choose(purchases)?.();
  }

  private useWindow(name: string, subject: unknown, done: unknown): void {
    if (name === 'FinishQuestWindow') this.claim(subject as Quest, done as () => void);
    if (name === 'OpenChestWindow') (subject as Chest).open();
    if (name === 'OrdersWindow') (subject as MakesOrder).cook();
    if (name === 'SpeedUpWindow') this.speedUp(subject as Worker);
  }

  /** Pays and finishes the job. Its visible end follows after 300 ms, as with the real window. */
  private speedUp(worker: Worker): void {
    const { counter } = this.world.game;
    if (this.payTime(worker.getTimeLeft())) worker.speedUp((show) => void counter.setTimeout(show, 300));
  }

  private payTime(milliseconds = 0): boolean {
    const { player } = this.world;
    const price = calcPrice(milliseconds);
    return player.canTakeGold(price) && player.takeGold(price);
  }

  /** Takes the prize of a finished quest, once. */
  claim(quest: Quest, done: () => void): void {
    const { game } = this.world;
    const { exp, coins } = quest.config.prize ?? { exp: 20, coins: 5 };
    if (game.quests.isRunning(quest.id)) {
      game.addReward('exp', exp);
      game.addReward('coins', coins);
    }
    done();
  }
}
