import { RandomGenerator } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import { FogBlock } from '../../progression/fog/FogBlock';
import type { Quest } from '../../progression/quests/Quest';
import type { Worker } from '../../progression/workers/Worker';
import type { Chest } from '../components/Chest';
import type { MakesOrder } from '../components/MakesOrder';
import { MINIMAL_REMOVE_LEVEL } from '../InfoRecord';
import { ISO_NEIGHBORS } from '../Iso';
import type { Unit } from '../Unit';
import { dropUnit } from './dropUnit';
import type { TestWorld } from './TestWorld';

type Move = (unit: Unit) => void;

/**
 * A player who does whatever the rules allow, without a plan but with a seed. He merges where he can, builds, mines,
 * opens, cooks, speeds up, throws away and leaves the game in between.
 */
export class RandomPlayer {
  /** Units that a drop lost or doubled. */
  readonly faults: string[] = [];
  private readonly random = new RandomGenerator();

  constructor(
    private readonly world: TestWorld,
    seed: number,
  ) {
    this.random.seed(seed);
    world.onWindow = (name, subject, done) => this.useWindow(name, subject, done);
  }

  /** One move, and some time to see what comes of it. Gives its name. */
  play(): string {
    const { world, random } = this;
    if (world.game.stopped) world.returnToIsland();
    // Energy is no hurdle: all parts of the game shall be seen.
    quarvel.lives.setAmount(200);
    const moves: Record<string, Move> = {
      merge: (unit) => this.merge(unit),
      drag: (unit) => this.drag(unit),
      tap: (unit) => world.tap(unit.x, unit.y),
      work: (unit) => this.work(unit),
      remove: (unit) => this.remove(unit),
      conquer: () => this.conquer(),
    };
    const habits = ['merge', 'merge', 'merge', 'drag', 'tap', 'tap', 'work', 'work', 'remove', 'conquer'];
    const name = random.choose(habits) as string;
    const unit = random.choose(world.game.map.listAvailableUnits());
    if (unit) moves[name](unit);
    world.wait(random.choose([50, 350, 1200, 5000, 60000]) as number);
    return unit ? `${name} ${unit.getKey()} at ${unit.x}_${unit.y}` : 'nothing';
  }

  /** Drops the unit on a pair of its kind, or goes beside a single one. */
  private merge(unit: Unit): void {
    const { map } = this.world.game;
    const equals = map.listAvailableUnits({ code: unit.code, stage: unit.stage }).filter((one) => one !== unit);
    const pair = equals.find(({ x, y }) => unit.listMergeAtPoint(x, y));
    const single = this.random.choose(equals);
    const target =
      pair ??
      (single && this.random.choose(ISO_NEIGHBORS.map((side) => ({ x: single.x + side.x, y: single.y + side.y }))));
    if (target) this.faults.push(...dropUnit(this.world, unit, target));
  }

  private drag(unit: Unit): void {
    const cell = this.random.choose(this.world.game.map.listAvailableGrounds());
    if (cell) this.faults.push(...dropUnit(this.world, unit, cell));
  }

  /** What the info panel offers. */
  private work(unit: Unit): void {
    const { build, instant, energy, speedup } = unit.getInfo()?.actions ?? {};
    const action = this.random.choose([build, instant, energy?.action, speedup?.action].filter((one) => !!one));
    unit.onInfoOpened();
    unit.onInfoClosed(action || undefined);
    if (action) action();
  }

  private remove(unit: Unit): void {
    const { gameLevel, fogs } = this.world.game;
    if (!unit.getInfo()?.actions?.remove || gameLevel.getLevel() < MINIMAL_REMOVE_LEVEL) return;
    unit.onDestruction();
    unit.remove(true);
    fogs.updateBlockedGrounds();
  }

  /** Takes the next piece of land, if there are enough soldiers. */
  private conquer(): void {
    const block = this.world.game.fogs.findAvailableFogBlock();
    if (block?.state === FogBlock.CANOPEN && !block.isMoney()) block.open();
  }

  private useWindow(name: string, subject: unknown, done: unknown): void {
    if (name === 'FinishQuestWindow') this.claim(subject as Quest, done as () => void);
    if (name === 'OpenChestWindow') (subject as Chest).open();
    if (name === 'OrdersWindow') (subject as MakesOrder).cook();
    if (name === 'SpeedUpWindow') (subject as Worker).speedUp();
  }

  private claim({ config }: Quest, done: () => void): void {
    const { exp, coins } = config.prize ?? { exp: 20, coins: 5 };
    this.world.game.addReward('exp', exp);
    this.world.game.addReward('coins', coins);
    done();
  }
}
