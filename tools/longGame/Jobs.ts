import { ONE_DAY, ONE_MINUTE, ONE_SECOND } from '../../framework/core/time/durations';
import { parseInterval } from '../../framework/core/time/parseInterval';
import { quarvel } from '../../framework/quarvel';
import { Buildable } from '../../merge/model/components/Buildable';
import { Mineable } from '../../merge/model/components/Mineable';
import { pressBuild } from '../../merge/model/testing/pressBuild';
import type { Unit } from '../../merge/model/Unit';
import { equals } from '../../merge/model/unitFilters';
import type { Hand } from './Hand';

/** With this many building sites, the player stays for jobs of some minutes. */
const BACKLOG = 8;
/** Finishing a job with less time left is free. */
const FREE_TIME = 30 * ONE_SECOND;
/** Shortest building time worth an instant worker, which does an hour's work at once. */
const WORTH_AN_INSTANT_WORKER = 10 * ONE_MINUTE;
/** Free cells needed to start mining. */
const ROOM = 6;

/** Gives jobs to the builders. */
export class Jobs {
  constructor(private readonly hand: Hand) {}

  get isBehind(): boolean {
    return this.listSites().length >= BACKLOG;
  }

  /** Starts the shortest building that takes at most `longest` milliseconds. */
  build(longest: number): boolean {
    const { workers } = this.hand.game;
    for (const worker of workers.listBusy()) if (worker.getTimeLeft() <= FREE_TIME) worker.speedUp();
    const sites = this.listSites();
    const [shortest] = sites;
    const hard = sites.findLast((unit) => timeOf(unit) > WORTH_AN_INSTANT_WORKER);
    if (hard && workers.hasInstant()) {
      hard.findComponent(Buildable)!.assignInstantWorker();
      this.hand.wait(7 * ONE_SECOND);
      return true;
    }
    if (!shortest || !workers.findFree() || timeOf(shortest) > (this.isBehind ? 5 * ONE_MINUTE : longest)) return false;
    pressBuild(shortest);
    return !!workers.findAssigned(shortest);
  }

  /** Starts mining: fruit first, then what a quest asks for, then obstacles. */
  mine(longest: number): boolean {
    const { workers } = this.hand.game;
    if (!workers.findFree() || this.hand.room < ROOM) return false;
    const unit = this.listMines(longest).find((one) => energyOf(one) <= quarvel.lives.amount);
    unit?.getInfo()?.actions?.energy?.action();
    return !!workers.findAssigned(unit);
  }

  listMines(longest = ONE_DAY): Unit[] {
    const { map, quests, workers } = this.hand.game;
    // An exhausted mine leaves a chest of its resource.
    const isWanted = (one: Unit) =>
      quests.quests.some(({ unit }) => unit && [one.code, `${one.getResource()}chest`].includes(unit.code!));
    const rank = (unit: Unit) => [unit.getType() === 'fruit', isWanted(unit), unit.isGrounded(), true].indexOf(true);
    return map
      .listAvailableUnits()
      .filter((unit) => {
        const mine = unit.findComponent(Mineable);
        if (!mine?.getInfo()?.actions?.energy || workers.findAssigned(unit)) return false;
        return parseInterval(mine.getTask().time) <= longest || (isWanted(unit) && workers.countRegularFree() > 1);
      })
      .sort((a, b) => rank(a) - rank(b) || energyOf(a) - energyOf(b));
  }

  /**
   * Gives every free builder a job before a pause of `pause` milliseconds. Prefers a castle, then what a quest asks
   * for, then the longest job that ends in time, then the shortest.
   */
  leave(pause: number): void {
    const { workers, quests } = this.hand.game;
    const isAsked = (unit: Unit) => !Buildable.IsBuilt(unit) && quests.quests.some((quest) => equals(quest.unit, unit));
    const isReady = (unit: Unit) => !unit.findComponent(Mineable) || energyOf(unit) <= quarvel.lives.amount;
    while (workers.findFree()) {
      const jobs = [...this.listSites(), ...this.listMines()].filter(isReady).sort((a, b) => lengthOf(a) - lengthOf(b));
      const castle = jobs.find((unit) => unit.isUpgradable());
      const ready = jobs.filter((unit) => lengthOf(unit) <= pause);
      const job = castle ?? ready.find(isAsked) ?? ready.at(-1) ?? jobs[0];
      const energy = job?.getInfo()?.actions?.energy;
      if (energy) energy.action();
      else pressBuild(job);
      if (!workers.findAssigned(job)) return;
      this.hand.wait(ONE_SECOND);
    }
  }

  /** Building sites without a builder, the shortest first. */
  private listSites(): Unit[] {
    const { map, workers } = this.hand.game;
    return map
      .listAvailableUnits()
      .filter((unit) => !Buildable.IsBuilt(unit) && !workers.findAssigned(unit))
      .sort((a, b) => timeOf(a) - timeOf(b));
  }
}

const timeOf = (site: Unit) => site.findComponent(Buildable)!.time;
const lengthOf = (unit: Unit) => (Buildable.IsBuilt(unit) ? parseInterval(taskOf(unit).time) : timeOf(unit));
const taskOf = (unit: Unit) => unit.findComponent(Mineable)!.getTask();
const energyOf = (unit: Unit) => taskOf(unit).energy;
