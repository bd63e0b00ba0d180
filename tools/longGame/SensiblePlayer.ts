import { ONE_HOUR, ONE_MINUTE, ONE_SECOND } from '../../framework/core/time/durations';
import { quarvel } from '../../framework/quarvel';
import { Buildable } from '../../merge/model/components/Buildable';
import { Chest } from '../../merge/model/components/Chest';
import type { Ingredients } from '../../merge/model/Harvested';
import { MINIMAL_REMOVE_LEVEL } from '../../merge/model/InfoRecord';
import { miniGameVisit } from '../../merge/model/miniGameVisit';
import { followHint } from '../../merge/model/testing/followHint';
import type { Unit } from '../../merge/model/Unit';
import { FogBlock } from '../../merge/progression/fog/FogBlock';
import type { PixelsSwarm } from '../../merge/progression/pixels/PixelsSwarm';
import { Curiosity } from './Curiosity';
import type { Diary } from './Diary';
import { digMine } from './digMine';
import type { Hand } from './Hand';
import { Jobs } from './Jobs';
import { listGroups, mergeUnits } from './mergeUnits';
import { listMissingFruit, Trader } from './Trader';
import { takeRewards } from './takeRewards';
import { useWindow } from './useWindow';

/** Longest visit; longest wait for any job; longest wait for a builder when nothing new has happened yet. */
const PATIENCE = 25 * ONE_MINUTE;
const WORTH_WAITING = 70 * ONE_SECOND;
const WORTH_STAYING = 5 * ONE_MINUTE;
/** Last part of a visit, in which something new comes before everything else. */
const LAST_MINUTES = PATIENCE / 3;
/** With fewer free cells, groups of three are merged and growing units collected. */
const CROWDED = 22;
/** With fewer free cells, units are thrown away. */
const FULL = 10;
/** With this many trees and rocks to mine, seeds aren't merged. */
const ENOUGH_MINES = 12;
/** Fully grown crystals saved for visits that would bring nothing new. */
const KEPT_CRYSTALS = 2;
/** Duration of a battle or a round in the mine. */
const AWAY = 20 * ONE_SECOND;
/** Delay until the flying bugs can be caught. */
const APPROACH = 8 * ONE_SECOND;
/** Price in rubies of one missing fruit of an order. */
const FRUIT_PRICE = 3;

/**
 * Simulates a sensible player, who merges fives where possible, builds, mines, harvests, cooks, trades, takes land, and
 * leaves when nothing is left to do. Uses only moves that a touch can make.
 */
export class SensiblePlayer {
  private readonly trader: Trader;
  private readonly jobs: Jobs;
  private readonly curiosity: Curiosity;
  private swarm?: { swarm: PixelsSwarm; arrival: number };
  private deadline = 0;
  private isInMine = false;
  private lastQuests = 0;

  constructor(
    private readonly hand: Hand,
    private readonly diary: Diary,
  ) {
    this.trader = new Trader(hand);
    this.jobs = new Jobs(hand);
    this.curiosity = new Curiosity(hand, this.trader);
    hand.world.onWindow = (name, ...args) => useWindow({ hand, trader: this.trader, diary }, name, args);
  }

  /** Plays one visit; the next one follows after `pause` milliseconds. */
  visit(pause: number): void {
    const { hand, diary } = this;
    const start = Date.now();
    this.deadline = start + PATIENCE;
    diary.startVisit();
    if (hand.world.game) hand.world.stop();
    this.openGame();
    this.lookAround();
    let waits = 0;
    diary.look(hand.game);
    while (Date.now() < this.deadline) {
      const isHeld = quarvel.metha.isFocused();
      const hasMoved = this.move();
      if (hand.game.stopped) this.returnHome();
      diary.look(hand.game);
      if (hasMoved) {
        waits = 0;
        continue;
      }
      // A window or an animation held the focus: wait for its end.
      const wait = isHeld ? ONE_SECOND : this.timeToWait();
      if (wait === undefined || ++waits > 60) break;
      hand.wait(wait);
    }
    diary.endVisit(Date.now() < this.deadline ? this.explainEnd() : 'time is up', Date.now() - start);
    this.jobs.leave(pause);
  }

  private openGame(): void {
    const { hand } = this;
    hand.world.start();
    hand.rest();
    hand.game.onPlayMine = (_cell, done) => {
      this.isInMine = true;
      done();
    };
    this.swarm = undefined;
    hand.game.pixelsPlanner.onCreateSwarm = (swarm) => {
      this.swarm = { swarm, arrival: Date.now() + APPROACH };
    };
  }

  /** Starts due missions and quests, and handles their windows. */
  private lookAround(): void {
    const { hand } = this;
    const { missionManager: missions, dailyTasks } = quarvel;
    if (Date.now() - this.lastQuests > ONE_HOUR) {
      this.lastQuests = Date.now();
      hand.game.quests.runRepeatedQuests();
    }
    missions.removeSilents();
    const completed = missions.anyCompleted();
    if (completed) missions.displayCompleted(completed);
    hand.wait(ONE_SECOND);
    missions.run();
    missions.showStartWindow();
    hand.wait(ONE_SECOND);
    if (hand.game.gameLevel.getLevel() >= 8) dailyTasks.processResults();
  }

  /** Makes one move. Returns false when none is possible now. */
  private move(): boolean {
    const { hand } = this;
    if (quarvel.metha.isFocused()) return this.followLesson();
    const moves = [
      () => Date.now() > this.deadline - LAST_MINUTES && this.lookForNews(),
      this.takeLand,
      this.takePrizes,
      this.collect,
      this.catchBugs,
      this.cook,
      this.mergeFives,
      () => this.jobs.build(ONE_MINUTE),
      () => this.jobs.mine(WORTH_STAYING),
      this.openChest,
      this.mergeWanted,
      this.useCrystal,
      () => this.trader.visitStall(),
      () => takeRewards(hand),
      () => this.trader.getEnergy(),
      this.makeRoom,
      this.buyFruit,
      () => this.timeToWait() === undefined && this.lookForNews(),
    ];
    if (!moves.some((move) => move.call(this))) return false;
    hand.wait(ONE_SECOND);
    return true;
  }

  /** Makes the move that the tutorial's hand shows. */
  private followLesson(): boolean {
    const { tutorial, advice } = this.hand.game;
    const move = tutorial.step && advice.findMove();
    if (move) followHint(this.hand.world, move);
    this.hand.wait(ONE_SECOND);
    return !!move;
  }

  /** Makes something new, unless this visit has had something already. */
  private lookForNews(): boolean {
    return !this.diary.hasNews && this.curiosity.satisfy();
  }

  // ——— Land ———

  private takeLand(): boolean {
    const { fogs } = this.hand.game;
    const open = Object.values(fogs.blocks).filter(({ state }) => state === FogBlock.CANOPEN);
    const isCheap = (block: FogBlock) => block.isMoney() && block.getOpenPrice() <= quarvel.user.gold;
    if (open.some((block) => isCheap(block) && block.buy())) return true;
    // The dragon's island costs soldiers that other land needs: take the other land first.
    const block = open.find((one) => !one.isMoney() && !one.isFree() && (!one.isSpecial() || !this.findNextLand()));
    block?.open();
    return !!block;
  }

  /** Land that soldiers can conquer now or soon. */
  private findNextLand(): FogBlock | undefined {
    return Object.values(this.hand.game.fogs.blocks).find(
      (block) => block.state >= FogBlock.CANTOPEN && !block.isMoney() && !block.isSpecial(),
    );
  }

  private returnHome(): void {
    const { hand } = this;
    hand.wait(AWAY);
    if (this.isInMine) digMine();
    else miniGameVisit.end({ fog: true });
    this.isInMine = false;
    this.openGame();
  }

  // ——— Taking ———

  private takePrizes(): boolean {
    const { hand } = this;
    const unit = hand.game.map
      .listAvailableUnits()
      .find((one) => (one.prizes || one.points) && !hand.isVain(one) && !hand.game.workers.findAssigned(one));
    return !!unit && hand.room > 0 && hand.tap(unit);
  }

  private openChest(): boolean {
    const { hand } = this;
    const chest = hand.game
      .listUnitsByType(Chest)
      .find(
        (unit) =>
          !hand.isVain(unit) &&
          !this.curiosity.isPromising(unit) &&
          hand.room > unit.findComponent(Chest)!.listPrize().length + 5,
      );
    return !!chest && hand.tap(chest);
  }

  /**
   * Collects fruit and top items at once, soldiers when they suffice for the next land, and money when it has grown or
   * cells are short.
   */
  private collect(): boolean {
    const { hand } = this;
    const { game } = hand;
    const isCrowded = this.isCrowded();
    const price = (game.fogs.findBlockWithProgress() ?? game.fogs.blocks.dragonIsland)?.getOpenPrice() ?? Infinity;
    const soldiers = game.map.listAvailableUnits({ code: 'wands' });
    const force = soldiers.reduce((sum, unit) => sum + unit.getData().value!, game.wands);
    const unit = game.map.listAvailableUnits().find((one) => {
      const { value, resourceCollectible } = one.getData();
      if (hand.isVain(one)) return false;
      if (resourceCollectible) return Buildable.IsBuilt(one) && !!game.getTargetCastle(one);
      if (!value) return false;
      if (one.code === 'wands') return isCrowded || force >= price;
      if (one.getType() === 'fruit' || isCrowded) return true;
      // Coins may still merge into a new unit. Rubies buy land.
      return one.stage >= 3 && (one.code === 'rubies' || !this.curiosity.isPromising(one));
    });
    return !!unit && hand.tap(unit);
  }

  private catchBugs(): boolean {
    const { hand, swarm: { swarm, arrival } = {} } = this;
    if (!swarm || Date.now() < arrival!) return false;
    this.swarm = undefined;
    for (const type of swarm.createPixels()) {
      // Without views, bugs have no position.
      swarm.pixelCollectPrize(type, undefined as never, { x: 0, y: 0 });
      hand.wait(ONE_SECOND);
    }
    swarm.onFinish();
    return true;
  }

  // ——— Merging ———

  private mergeFives(): boolean {
    const { hand } = this;
    const isBeginner = hand.game.gameLevel.getLevel() < 4;
    const isEnough = ([unit, ...others]: Unit[]) =>
      // Three are enough for the last step to a hero: a hero is needed only once.
      others.length >= 4 ||
      isBeginner ||
      (unit!.getType() === 'hero' && unit!.stage === unit!.getFamily().units.length - 2);
    return this.listUseful().some((group) => isEnough(group) && mergeUnits(hand, group, Math.min(5, group.length)));
  }

  /** Groups worth merging: without seeds while there are enough trees and rocks to mine. */
  private listUseful(): Unit[][] {
    const hasEnough = this.jobs.listMines().length >= ENOUGH_MINES;
    return listGroups(this.hand).filter(([unit]) => !hasEnough || unit!.getType() !== 'source');
  }

  /** Merges groups of three or four if a hero or quest needs the fruit, or if nothing is left to mine. */
  private mergeWanted(): boolean {
    const { hand } = this;
    const missing = [...listMissingFruit(hand), ...hand.game.quests.quests.map(({ unit }) => unit?.code)];
    const isFruit = (unit: Unit) => unit.getType() === 'fruit' && missing.includes(unit.code);
    const hasNoMine = this.jobs.listMines().length === 0;
    return listGroups(hand)
      .filter(([unit]) => isFruit(unit!) || (hasNoMine && unit!.getType() === 'source'))
      .sort(([a], [b]) => b!.stage - a!.stage)
      .some((group) => mergeUnits(hand, group, group.length));
  }

  /** Uses a fully grown crystal to complete two wanted seedlings to three, or four valuable units to five. */
  private useCrystal(): boolean {
    const { hand } = this;
    const [crystal, ...others] = hand.game.map.listAvailableUnits({ code: 'crystal', stage: 3 });
    if (!crystal || others.length < KEPT_CRYSTALS) return false;
    const missing = listMissingFruit(hand);
    const groups = listGroups(hand, 2).filter(([unit]) => unit!.code !== 'crystal');
    const isPrecious = (unit: Unit) => ['hero', 'resource'].includes(unit.getType()!) && unit.stage > 3;
    const group =
      groups.find(([unit]) => missing.includes(unit!.code) && unit!.stage === 2) ??
      groups
        .filter(({ length, 0: unit }) => length === 4 && isPrecious(unit!))
        .sort(([a], [b]) => b!.stage - a!.stage)[0];
    return !!group && mergeUnits(hand, [...group, crystal], group.length + 1);
  }

  /** Frees cells: merges groups of three, then removes the least valuable unit. */
  private makeRoom(): boolean {
    const { hand } = this;
    if (!this.isCrowded()) return false;
    const groups = this.listUseful().sort(([a], [b]) => a!.stage - b!.stage);
    if (groups.some((group) => mergeUnits(hand, group, Math.min(5, group.length)))) return true;
    const [junk] = hand.game.map
      .listAvailableUnits()
      .filter((unit) => unit.getData().removable && unit.isMoveable())
      .sort((a, b) => Number(b.getType() === 'source') - Number(a.getType() === 'source') || a.stage - b.stage);
    if (!junk || hand.room > FULL || hand.game.gameLevel.getLevel() < MINIMAL_REMOVE_LEVEL) return false;
    junk.onDestruction();
    junk.remove(true);
    return true;
  }

  private isCrowded(): boolean {
    return this.hand.room < Math.min(CROWDED, this.hand.game.map.listAvailableGrounds().length / 5);
  }

  // ——— Heroes ———

  private cook(): boolean {
    return !!this.hand.game.orders.findCanCook()?.cook();
  }

  /** Buys the smallest set of missing fruit when all heroes wait for ingredients. */
  private buyFruit(): boolean {
    const { harvested, orders, fogs } = this.hand.game;
    // Rubies are saved for the one island that costs few of them.
    if (fogs.blocks.moneyFog1 || orders.makers.some((maker) => !maker.recipe || maker.isCooking())) return false;
    const lists = orders.makers.map(({ recipe }) => harvested.calcMissingIngredients(recipe!));
    const count = (list: Ingredients) => Object.values(list).reduce((sum, amount) => sum + amount, 0);
    const least = lists.reduce((one, other) => (count(other) < count(one) ? other : one));
    const price = FRUIT_PRICE * count(least);
    if (quarvel.user.gold < price || !quarvel.user.takeGold(price)) return false;
    harvested.addList(least);
    return true;
  }

  // ——— Time ———

  private timeToWait(): number | undefined {
    const { workers, orders } = this.hand.game;
    const jobs = workers.listBusy().map((worker) => Math.max(ONE_SECOND, worker.getTimeLeft() - 29 * ONE_SECOND));
    const dishes = orders.makers.map((maker) =>
      maker.isCooking() ? maker.getTimeLeft() : maker.recipe ? Infinity : 30 * ONE_SECOND,
    );
    const bugs = this.swarm ? [Math.max(ONE_SECOND, this.swarm.arrival - Date.now())] : [];
    const next = Math.min(...jobs, ...dishes, ...bugs);
    if (next <= WORTH_WAITING) return next + ONE_SECOND;
    const job = Math.min(...jobs);
    return job <= WORTH_STAYING && (this.jobs.isBehind || !this.diary.hasNews) ? job + ONE_SECOND : undefined;
  }

  private explainEnd(): string {
    const { workers } = this.hand.game;
    const { metha, lives } = quarvel;
    if (metha.isFocused()) return `held up by ${metha.focus}`;
    if (this.hand.room < 6) return 'the island is full';
    const mines = this.jobs.listMines();
    if (mines.length === 0) return 'nothing left to mine';
    if (!workers.findFree()) return 'all builders busy for long';
    const cheapest = Math.min(...mines.map((unit) => unit.getInfo()!.actions!.energy!.energy));
    return cheapest > lives.amount ? 'too little energy' : 'only long jobs left';
  }
}
