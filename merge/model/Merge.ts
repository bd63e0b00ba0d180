import type { Subscription } from '../../framework/core/EventEmitter';
import { noop } from '../../framework/core/noop';
import { appVisibility } from '../../framework/core/platform/appVisibility';
import { parseInterval } from '../../framework/core/time/parseInterval';
import { hasPaused } from '../../framework/core/time/wallClock';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import { ActionPlayer } from '../../framework/flow/ActionPlayer';
import type { Step } from '../../framework/flow/Metha';
import { Episode } from '../../framework/levels/episodes/Episode';
import type { Level } from '../../framework/levels/episodes/Level';
import type { GameOptions } from '../../framework/levels/game/GameBase';
import { quarvel } from '../../framework/quarvel';
import { TABS } from '../../framework/store/TABS';
import { UnitsLibrary } from '../economy/library/UnitsLibrary';
import { EnergyLottery } from '../economy/lottery/EnergyLottery';
import { UnitsShop } from '../economy/market/UnitsShop';
import { EnergyProducts } from '../economy/shop/EnergyProducts';
import { Fogs } from '../progression/fog/Fogs';
import { MergeAdvice } from '../progression/hints/MergeAdvice';
import { MergePushes } from '../progression/MergePushes';
import { Orders } from '../progression/orders/Orders';
import { PixelsPlanner } from '../progression/pixels/PixelsPlanner';
import { Quests } from '../progression/quests/Quests';
import { MergeTutorial } from '../progression/tutorials/MergeTutorial';
import { MergeTutorials } from '../progression/tutorials/MergeTutorials';
import type { Worker } from '../progression/workers/Worker';
import { Workers } from '../progression/workers/Workers';
import { Board } from './Board';
import type { Cell } from './Cell';
import { calcPrice } from './calcPrice';
import { MultiCell } from './components/MultiCell';
import { atOnce, DeferredEffects, type WhenSeen } from './DeferredEffects';
import { Game } from './Game';
import { GameLevel } from './GameLevel';
import { Harvested } from './Harvested';
import { checkMapConsistent } from './island/checkMapConsistent';
import { checkReset } from './island/checkReset';
import { clearWithoutHero } from './island/clearWithoutHero';
import { loadIsland } from './island/loadIsland';
import { restoreImportantUnits } from './island/restoreImportantUnits';
import { restoreKickOuts } from './island/restoreKickOuts';
import { Map2d } from './Map2d';
import { getInitialRecord, type MergeRecord, readMergeRecord } from './MergeRecord';
import { miniGameVisit } from './miniGameVisit';
import type { FlightOptions, WorkerReward } from './Purse';
import type { SpawnSource } from './spawnOptions';
import type { Unit } from './Unit';

/** Shortest time between two offers to hire a worker. */
const WORKERS_WINDOW_INTERVAL = '15 minutes';

/**
 * The running game of the island: its map and all models beside it. A move changes and saves the models at once,
 * animations follow. When they have ended, the idle stages run: restored units, quests, level-ups, tutorials.
 */
export class Merge extends Board {
  /** Animates the scene's entrance. */
  onShowUp: (done: () => void) => void = (done) => done();
  getScrollZoom: () => number | undefined = noop as () => undefined;
  isScrollProcessing: () => boolean = () => false;
  /** Shows how many units would merge. */
  onStartMergeHint: (count: number, unit: Unit) => void = noop;
  onFinishMergeHint: () => void = noop;
  /** Opens the scene of the mine. */
  onPlayMine: (cell: Cell, done: () => void) => void = noop;

  readonly map: Map2d;
  /** True for the island. Other levels aren't saved and start from their design. */
  readonly isRegularGame: boolean;
  scrollCell?: Cell;
  /** Zoom of the last visit. */
  readonly zoom?: number;
  saveZoom = false;
  initStageRunned = false;
  lastWorkersWindowShowed = 0;

  /** Compares the saved island with memory from time to time. */
  checkMapConsistentInterval?: ReturnType<typeof setInterval>;
  private subscriptions: Subscription[] = [];
  /** Record of `BarrelPlanner`, which exists only in builds with adverts. */
  barrel?: unknown;

  readonly gameLevel: GameLevel;
  readonly workers: Workers;
  readonly orders: Orders;
  readonly harvested: Harvested;
  readonly unitsLibrary: UnitsLibrary;
  readonly energyLottery: EnergyLottery;
  readonly energyProducts: EnergyProducts;
  readonly pixelsPlanner: PixelsPlanner;
  readonly unitsShop: Record<number, UnitsShop>;
  readonly fogs: Fogs;
  readonly advice: MergeAdvice;
  readonly tutorial: MergeTutorial;
  readonly pushes: MergePushes;
  readonly quests: Quests;

  constructor(level?: Partial<Pick<Level, 'episodeNo' | 'levelNo'>>, options?: GameOptions) {
    super(loadLevel(level), options);
    const { map: rows, ...design } = this.levelContent;
    this.map = new Map2d(rows, design);
    this.isRegularGame = this.level.isRegular() && Number.isInteger(Number(this.level.episodeNo));
    const cells = quarvel.unitSaver.loadMap();
    const isOver = this.isRegularGame && clearWithoutHero(cells, DataLoader.load(this.getStoreKey()) !== undefined);
    const record = isOver ? getInitialRecord() : readMergeRecord(this.loadSave());
    console.log('Stored', record);
    if (record.gameLevel) this.takeOldLevel(record.gameLevel);
    this.coins = record.coins;
    this.wands = record.wands;
    this.barrel = record.barrel;
    this.scrollCell = record.scrollCell;
    const zoom = DataLoader.load(DataLoaderTypes.ZOOM);
    if (typeof zoom === 'number') this.zoom = zoom;

    // `GameBase` has already published this game as the current one, and the parts below read it while they are
    // created. Each may only use parts from lines above its own: keep the order.
    this.gameLevel = new GameLevel();
    this.workers = new Workers();
    this.orders = new Orders();
    this.harvested = new Harvested(record.harvested);
    this.harvested.onChangeItems = () => this.orders.updateIngredients();
    this.unitsLibrary = new UnitsLibrary(record.unitsLibrary);
    this.energyLottery = new EnergyLottery(record.energyLottery);
    this.energyProducts = new EnergyProducts(record.energyProducts);

    if (this.isRegularGame) loadIsland(this, isOver ? [] : cells);
    else this.insertDefaults(this.levelContent.field);
    this.workers.load(this.isRegularGame ? record.workers : undefined);

    this.pixelsPlanner = new PixelsPlanner(record.pixels);
    const tabs = [TABS.UNITS_FRUIT, TABS.UNITS_RESOURCE, TABS.UNITS_DISCOUNT];
    this.unitsShop = Object.fromEntries(tabs.map((tab) => [tab, new UnitsShop(tab, record.unitsShop)]));
    this.fogs = new Fogs(record.fogs);
    this.fogs.calcFogStates();
    this.advice = new MergeAdvice();
    this.tutorial = new MergeTutorial(record.tutorials);
    this.pushes = new MergePushes();
    this.quests = new Quests(record.quests);
    if (this.isRegularGame) miniGameVisit.restore();
    const { adminMode, wysiwygMode } = quarvel.config;
    if (!adminMode && !wysiwygMode) this.start();
  }

  // ——— The stored game ———

  override getInfo(): MergeRecord {
    return {
      workers: this.workers.save(),
      harvested: this.harvested.save(),
      unitsLibrary: this.unitsLibrary.save(),
      fogs: this.fogs.save(),
      pixels: this.pixelsPlanner.save(),
      barrel: this.barrel,
      quests: this.quests.save(),
      tutorials: this.tutorial.save(),
      energyLottery: this.energyLottery.save(),
      energyProducts: this.energyProducts.save(),
      scrollCell: this.map.getScreenCenterCell() ?? this.scrollCell,
      unitsShop: Object.fromEntries(Object.entries(this.unitsShop).map(([tab, shop]) => [tab, shop.save()])),
      coins: this.coins,
      wands: this.wands,
    };
  }

  override getInitialInfo(): MergeRecord {
    return getInitialRecord();
  }

  override storeSave(): void {
    if (!this.initialized) return;
    if (this.saveZoom) DataLoader.save(DataLoaderTypes.ZOOM, this.getScrollZoom());
    super.storeSave();
  }

  // ——— From the first sight to the last ———

  /**
   * Resumes the stored jobs first, because the scene's entrance shows a building that was finished meanwhile. The zoom
   * is saved only after the entrance, which animates it.
   */
  override showUp(done: () => void): void {
    this.resumeJobs();
    this.onShowUp(() => {
      this.saveZoom = true;
      done();
    });
  }

  override stop(): void {
    // Drops the dragged unit, so that the move counts.
    this.map.dragging?.handleDragEnd();
    super.stop();
    clearInterval(this.checkMapConsistentInterval);
    for (const subscription of this.subscriptions) subscription.clear();
    const { tutorial, advice, pixelsPlanner, quests, workers, unitsShop, energyLottery } = this;
    const running = [tutorial, advice, pixelsPlanner, quests, workers, energyLottery];
    for (const part of [...running, ...Object.values(unitsShop)]) part.clear();
    this.map.stop();
    this.level.unload();
  }

  /** Idle stage: restores missing units, once. */
  initStage(): void {
    if (this.initStageRunned) return;
    this.initStageRunned = true;
    this.initWorkers();
    this.restoreStaticUnits();
    restoreImportantUnits(this);
    this.restoreMultiCells();
    restoreKickOuts(this);
    if (!quarvel.config.editorMode) checkReset(this);
  }

  /** Idle stage: brings waiting units as soon as the player has made room for them. */
  placeWaitingUnits(): void {
    if (this.hasWaitingUnits && this.map.countEmptySlots() > 0) restoreKickOuts(this);
  }

  /** Idle stage: the introduction, until the second fog block opens. The lesson begins while the first one clears. */
  education(): void {
    const { fog0, fog1 } = this.fogs.blocks;
    if (!fog1 || quarvel.config.wysiwygMode) return;
    const open =
      (block: { open(): void } | undefined, pause: number): Step =>
      (next) => {
        if (!block) return next();
        block.open();
        this.counter.setTimeout(next, pause);
      };
    const teach: Step = (next) => {
      if (this.unitsLibrary.isHeroAvailable('dwarf')) next();
      else this.tutorial.showTutorial(MergeTutorials.dwarf, next);
    };
    const waitForPictures: Step = (next) => quarvel.bundleLoader.whenAllSheetsAreHere(next);
    quarvel.metha.display({ focus: 'Education', actions: [open(fog0, 0), teach, waitForPictures, open(fog1, 500)] });
  }

  /** Idle stage: runs the placements when nothing else holds the focus. */
  runEmptyCounter(): void {
    if (!quarvel.metha.isFocused()) quarvel.placements.run('EMPTY_COUNTER');
  }

  initWorkers(): void {
    this.resumeJobs();
    for (const master of this.workers.instant) master.resume();
    this.workers.runSpecialWorkers();
  }

  restoreStaticUnits(): void {
    for (const record of this.fogs.fakeUnits) {
      const { code, x, y } = record;
      if (code !== 'decorator' || this.map.getFog(x, y)) continue;
      const unit = this.createUnit(record);
      unit.move(x, y);
      this.map.showUnit(unit);
    }
  }

  restoreMultiCells(): void {
    for (const unit of this.listUnitsByType(MultiCell)) unit.findComponent(MultiCell)?.restore();
  }

  // ——— Gains ———

  override addExp(amount: number, source?: SpawnSource, options?: FlightOptions): void {
    this.gameLevel.addExp(amount, source, options);
  }

  override addWorker(reward: WorkerReward, source?: SpawnSource, options?: FlightOptions): void {
    if (reward.subscription) this.workers.addSubscriptionWorker(true);
    else if (reward.interval) this.workers.addBonusWorkerPeriod(reward.interval, true);
    this.addItemsAnimation('worker', 1, source, options, () => this.workers.onChangeTotalAmount());
  }

  /** Pays the value of a collected unit at once. Counters and quests show it when `fly` calls back. */
  harvest(unit: Unit, fly: WhenSeen = atOnce): void {
    const { code } = unit;
    const { value = 0 } = unit.getData();
    const effects = new DeferredEffects();
    if (code === 'rubies' || code === 'coins' || code === 'wands')
      this.addReward(code, value, undefined, { fly: effects.whenSeen });
    else if (unit.getType() !== 'resource') this.harvested.add(code, value, effects.whenSeen);
    this.gameEvent('harvest', { affected: unit }, effects.whenSeen);
    fly(() => {
      if (this.stopped) return;
      effects.release();
      // Starts the idle stages.
      this.counter.setTimeout(noop, 0);
    });
  }

  // ——— Offers and windows ———

  /** Offers to finish the worker's job for rubies. */
  offerSpeedUp(worker: Worker): void {
    const { metha } = quarvel;
    if (calcPrice(worker.getTimeLeft()) > 0 && !worker.speedupInProgress)
      metha.display({ focus: 'SpeedUp', action: metha.showWindow('SpeedUpWindow', worker) });
  }

  /** No worker is free: offers to hire another one, or shows which worker is ready first. */
  workersBusyHint(): void {
    const { metha } = quarvel;
    const isRecent = !hasPaused(this.lastWorkersWindowShowed, parseInterval(WORKERS_WINDOW_INTERVAL));
    if (!isRecent && !this.workers.isBonusWorkerBuyed() && !metha.isFocused()) {
      this.lastWorkersWindowShowed = Date.now();
      const control = ['MenuBarGoldItem', 'MenuBarWorkersItem'];
      metha.display({ focus: 'BonusWorkerWindow', control, action: metha.showWindow('BonusWorkerWindow') });
      return;
    }
    this.onHintMessage('messages:Workers.busy');
    const unit = this.workers.findLeastBusy()?.unit;
    if (!unit) return;
    this.map.onCenterTo(unit.x, unit.y);
    this.map.onAddTarget(unit.x, unit.y);
  }

  /** Leaves the island for the dragon's mine. Returns false while something holds the focus, for example a tutorial. */
  startMiniGame(den: Unit): boolean {
    if (quarvel.metha.isFocused()) return false;
    const visit = miniGameVisit.enterMine(den);
    const enter: Step = (next) => {
      this.stop();
      Game.currentGame = undefined;
      Game.currentMiniGame = visit;
      this.onPlayMine(visit, next);
    };
    quarvel.metha.display({ focus: 'MinesweeperScene', actions: [ActionPlayer.delay(300), enter] });
    return true;
  }

  // ——— Helpers ———

  private resumeJobs(): void {
    for (const worker of [...this.workers.regular]) worker.run();
  }

  protected override announceWands(): void {
    this.fogs.onChangeWandsAmount();
    this.onChangeWandsListener(this.wands);
  }

  private start(): void {
    const { counter, userStatus, quests, gameLevel, tutorial } = this;
    counter.registerStage(0, () => this.initStage());
    counter.registerStage(1, () => this.placeWaitingUnits());
    counter.registerStage(5, () => this.education());
    counter.registerStage(6, () => userStatus.reportUserAction());
    counter.registerStage(10, () => quests.finish());
    counter.registerStage(20, () => gameLevel.checkLevelUp());
    counter.registerStage(30, () => tutorial.processFresh());
    counter.registerStage(40, () => quests.processFresh());
    counter.registerStage(50, () => this.runEmptyCounter());
    this.subscriptions = [
      appVisibility.on('hide', () => {
        // The page may be closed while it is hidden.
        this.storeSave();
        DataLoader.processSaveQueue();
      }),
      quarvel.user.on('newId', () => this.takeNewId()),
    ];
    this.checkMapConsistentInterval = setInterval(() => checkMapConsistent(this), parseInterval('10 minutes'));
    this.initialized = true;
    if (quarvel.user.formerId) this.takeNewId();
    this.updateAvailableUnits();
  }

  /** After a login, a new draw would use the new id and give other prizes. */
  private takeNewId(): void {
    this.keepDrawnPrizes();
    quarvel.user.formerId = undefined;
  }

  private takeOldLevel({ value, exp }: { value: number; exp: number }): void {
    quarvel.user.level = value;
    quarvel.user.exp = exp;
    quarvel.user.save();
  }
}

function loadLevel({ episodeNo = 0, levelNo = 0 }: Partial<Pick<Level, 'episodeNo' | 'levelNo'>> = {}): Level {
  const level = new Episode(episodeNo, levelNo).getLevel(levelNo);
  level.load();
  return level;
}
