import { ONE_DAY, ONE_HOUR } from '../../framework/core/time/durations';
import { missionTypes } from '../../framework/data/missionTypes';
import { TempGoods } from '../../framework/data/TempGoods';
import { createCommonPlacements } from '../../framework/flow/placements/commonPlacements';
import { Placements } from '../../framework/flow/placements/Placements';
import { FakeEpisodes } from '../../framework/levels/episodes/FakeEpisodes';
import { levels } from '../../framework/levelsNamespace';
import type { BattlePassMissionLogic } from '../../framework/missions/BattlePassMissionLogic';
import { quarvel } from '../../framework/quarvel';
import { Product } from '../../framework/store/Product';
import { TABS } from '../../framework/store/TABS';
import { TileModel } from '../../framework/store/tiles/TileModel';
import { VirtualProducts } from '../../framework/store/VirtualProducts';
import type { RewardWindowOptions } from '../../framework/windows/reward/RewardWindow';
import { islandProducts } from '../../merge/economy/shop/islandProducts';
import { MiniGame } from '../../merge/model/components/MiniGame';
import { handClock } from '../../merge/model/testing/handClock';
import { createEvents } from '../../merge/model/testing/playEvents';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import { report } from '../report';
import { silently } from '../silently';

const ERRORS = [1 / 24, 2 / 24, 1, 8, 30, 365].flatMap((days) => [days * ONE_DAY, -days * ONE_DAY]);
const DEN = { x: 2, y: 2 };

/** Checks something with a clock that is wrong by so many milliseconds; returns what the player has lost. */
type Check = (error: number) => string | false;

let world: TestWorld;
/** Contests begin only with enough of them, and then the season begins later. */
let opponents = 0;

function open(): void {
  quarvel.eventBus.purge();
  world.start();
  createEvents({ opponents });
  quarvel.placements = new Placements(
    createCommonPlacements().filter(({ name }) => /^mission|^displayBattlePass/.test(name)),
  );
}

function start({ hasContests = false } = {}): void {
  handClock.error = 0;
  opponents = hasContests ? 40 : 0;
  world = new TestWorld({ player: { level: 8, gold: 5000 } });
  levels.episodes = new FakeEpisodes();
  Object.assign(quarvel.environment, { isMainScene: () => true, isMethaScene: () => false });
  open();
}

/** Opens the game again with a clock that is wrong by `error`. */
function reopen(error: number): void {
  world.stop();
  handClock.error = error;
  open();
}

/** Lets missions begin and end for some minutes. */
function play(minutes = 3): void {
  for (let minute = 0; minute < minutes; minute++) {
    quarvel.placements.run('FREE_FOCUS_MAIN');
    world.wait(60_000);
  }
}

const findSeason = () => quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS);
const findPass = () => (findSeason()?.logic as BattlePassMissionLogic | undefined)?.battlePass;
function startSeason(): void {
  start();
  for (let minute = 0; minute < 30 && !findPass(); minute++) play(1);
  findPass()!.setPremium();
  findPass()!.addProgress(10);
}
const checkSeason = () => {
  if (!findPass()?.hasPremium()) return findPass() ? 'the golden ticket is gone' : 'the season is gone';
  const left = findSeason()!.getTimeLeft() / ONE_DAY;
  return left > 7 && `the season lasts ${left} days more`;
};

/** Kinds of waits that begin while the clock is wrong, with their full length in hours. */
const waits: Record<string, [hours: number, begin: () => void, measure: () => number]> = {
  "the dragon's mine": [6, () => findDen()!.restartHarvest(), () => findDen()?.timeToReady() ?? 0],
  'the market': [5, () => findStall().init(), () => findStall().getLeftTime()],
  'the energy lottery': [
    3,
    () => {
      world.game.energyLottery.initializeLots();
      world.game.energyLottery.useLot(3);
    },
    () => world.game.energyLottery.getTimeLeft(),
  ],
  'cheap energy': [
    24,
    () => void createEnergyTile().buy(() => {}),
    () => Number(createEnergyTile().getProductDescription()?.countdown ?? Date.now()) - Date.now(),
  ],
};
const findDen = () => world.game.map.getUnit(DEN.x, DEN.y)?.findComponent(MiniGame);
const findStall = () => {
  const stall = world.game.unitsShop[TABS.UNITS_FRUIT]!;
  stall.init();
  return stall;
};
const createEnergyTile = () => TileModel.Create(Product.Create('buyEnergy350'));

const findContest = () =>
  quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_FEAST) ??
  quarvel.missionManager.findByType(missionTypes.TYPE_COINS_FEAST);
/** Wins a contest, and visits the game with a wrong clock before its end. */
function winContest(error: number): string | false {
  start({ hasContests: true });
  let prizes = 0;
  world.onWindow = (name, options) => {
    if (name !== 'RewardWindow') return;
    (options as RewardWindowOptions).onTaken?.();
    prizes++;
  };
  for (let minute = 0; minute < 30 && !findContest(); minute++) play(1);
  findContest()!.update(1e6);
  world.wait(2000);
  for (const clock of [error, 0]) {
    reopen(clock);
    play();
  }
  handClock.goTo(handClock.now + 10 * ONE_DAY);
  reopen(0);
  play();
  return prizes !== 1 && `${prizes} prizes`;
}

const checks: Record<string, Check> = {
  'a won contest, one start with a wrong clock': winContest,
  'a season with its golden ticket, one start with a wrong clock': (error) => {
    startSeason();
    world.wait(2000);
    reopen(error);
    play();
    reopen(0);
    play();
    return checkSeason();
  },
  'a season with its golden ticket, a wrong clock while the page is open': (error) => {
    startSeason();
    handClock.error = error;
    play();
    handClock.error = 0;
    play();
    return checkSeason();
  },
  'daily goals, one start with a wrong clock': (error) => {
    start();
    quarvel.dailyTasks.startNew();
    const [task] = quarvel.dailyTasks.getTasks();
    task!.setProgress(task!.goal, { mergeAmount: 99 });
    world.wait(2000);
    reopen(error);
    world.wait(60_000);
    reopen(0);
    if (quarvel.dailyTasks.getNotCollectedTasks().length !== 1) return 'a reward is gone';
    const left = quarvel.dailyTasks.getTimeLeft();
    return left > ONE_DAY && `${left / ONE_HOUR} hours left`;
  },
  'unlimited energy for a day, one start with a wrong clock': (error) => {
    start();
    new TempGoods().buyGood(TempGoods.UNLIMITED_LIVES, ONE_DAY);
    world.wait(2000);
    for (const clock of [error, 0]) {
      reopen(clock);
      new TempGoods();
      world.wait(60_000);
    }
    const left = new TempGoods().goodLeftTime(TempGoods.UNLIMITED_LIVES) / ONE_HOUR;
    return (left < 23 || left > 24) && `${left} hours left`;
  },
  ...Object.fromEntries(
    Object.entries(waits).map(([name, [hours, begin, measure]]): [string, Check] => [
      `${name}, a wait that began with a wrong clock`,
      (error) => {
        start();
        world.game.setCoins(5000);
        world.game.place({ code: 'dragonmine', stage: 0 }, DEN);
        handClock.error = error;
        begin();
        world.wait(2000);
        handClock.error = 0;
        const atOnce = measure();
        reopen(0);
        const left = Math.max(atOnce, measure());
        return left > hours * ONE_HOUR + 1000 && `${left / ONE_HOUR} hours left`;
      },
    ]),
  ),
};

/** Checks that a wrong clock neither takes anything from the player nor makes a wait longer than it is. */
export function run(): void {
  Object.assign(VirtualProducts, islandProducts);
  for (const [name, check] of Object.entries(checks)) {
    const faults = ERRORS.flatMap((error) => {
      const fault = silently(() => check(error));
      return fault ? [`the clock ${error / ONE_HOUR} hours off: ${fault}`] : [];
    });
    report(`${name}: ${ERRORS.length} tries`, faults);
  }
  handClock.error = 0;
  handClock.release();
}
