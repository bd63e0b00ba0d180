import { noop } from '../../../framework/core/noop';
import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import { quarvel } from '../../../framework/quarvel';
import { Game, getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { explainWithUnits } from './explainWithUnits';
import type { Fogs } from './Fogs';
import type { FogRule } from './FogsConfig';
import { FogTile } from './FogTile';

/** A requirement of a fog block that the player doesn't meet yet. */
export type FogCondition = { level: number } | { hero: string };

/** Input of the battle scene. */
export interface BattlePlan {
  /** Number of soldiers: the block's price in wands. */
  force: number;
  hero: string;
  /** Resource families whose monsters are the opponents. */
  enemies: readonly string[];
}

/** A region under fog. It is opened by a battle that costs wands, for gold, or for free by the story. */
export class FogBlock {
  /** The block that must be open first is closed. */
  static readonly UNAVAILABLE = 0;
  /** A condition (level or hero) isn't met. */
  static readonly NOTREADY = 1;
  /** Too few wands. */
  static readonly CANTOPEN = 2;
  static readonly CANOPEN = 3;

  onOpen: () => void = noop;
  onUpdateState: (state: number) => void = noop;
  onWandsChanged: () => void = noop;
  onUpdateConditions: (state: number) => void = noop;
  /** Returns the node that collected wands fly to. */
  getProgressTarget: () => unknown = noop;
  onGetView: () => unknown = noop;

  tiles: FogTile[] = [];
  head?: FogTile;
  state: number = FogBlock.UNAVAILABLE;

  constructor(
    readonly fogs: Fogs,
    readonly id: string,
    readonly options: FogRule,
  ) {}

  add(x: number, y: number, isHead = false): void {
    const tile = new FogTile(x, y, this, isHead);
    this.tiles.push(tile);
    if (isHead) this.head = tile;
  }

  clear(): void {
    this.onOpen = this.onUpdateState = this.onWandsChanged = this.onUpdateConditions = noop;
  }

  getKey(): string {
    return this.id;
  }

  isMoney(): boolean {
    return !!this.options.money;
  }

  isSpecial(): boolean {
    return !!this.options.special;
  }

  isFree(): boolean {
    return !this.options.price;
  }

  getOpenPrice(): number {
    return this.options.price ?? 0;
  }

  // ——— Requirements ———

  isAvailable(): boolean {
    const { available, debugMode, parentFogId } = this.options;
    if (available === false || (debugMode && !quarvel.config.debugMode)) return false;
    return !parentFogId || this.fogs.isOpened(parentFogId);
  }

  /** The level editor shows all closed blocks under thick clouds. */
  isReady(): boolean {
    return !quarvel.environment.isEditorScene() && this.listNotFinishedConditions().length === 0;
  }

  canOpen(): boolean {
    return this.isMoney() || this.getOpenPrice() <= this.game.wands;
  }

  listNotFinishedConditions(): FogCondition[] {
    const { level, hero } = this.options.conditions ?? {};
    const { editorMode } = quarvel.config;
    const conditions: FogCondition[] = [];
    if (level && (editorMode || this.game.gameLevel.getLevel() < level)) conditions.push({ level });
    if (hero && (editorMode || !this.game.unitsLibrary.isHeroAvailable(hero))) conditions.push({ hero });
    return conditions;
  }

  calcState(): void {
    if (!this.isAvailable()) this.setState(FogBlock.UNAVAILABLE);
    else if (!this.isReady()) this.setState(FogBlock.NOTREADY);
    else this.setState(this.canOpen() ? FogBlock.CANOPEN : FogBlock.CANTOPEN);
  }

  setState(state: number): void {
    if (state !== this.state) {
      this.state = state;
      this.onUpdateState(state);
      for (const tile of this.tiles) tile.updateState(state);
    } else if (state === FogBlock.NOTREADY) this.onUpdateConditions(state);
  }

  onChangeWandsAmount(): void {
    if (this.state < FogBlock.CANTOPEN) return;
    this.setState(this.canOpen() ? FogBlock.CANOPEN : FogBlock.CANTOPEN);
    this.onWandsChanged();
  }

  // ——— Taps: explain what is missing ———

  click(): void {
    if (this.state === FogBlock.UNAVAILABLE) return;
    quarvel.audio.playSound('@main#url#click_effect');
    const condition = this.listNotFinishedConditions().at(-1);
    if (condition) this.displayCondition(condition);
    if (!this.isMoney() && this.state === FogBlock.CANTOPEN) this.displayWandsCondition();
    if (!this.isMoney() && this.state === FogBlock.CANOPEN) this.game.onHintMessage('messages:Fog.clear.clearNow');
    for (const tile of this.tiles) tile.onClick();
  }

  displayCondition(condition: FogCondition): void {
    if ('level' in condition) this.game.onHintMessage('messages:Fog.clear.levelCondition', true, condition);
    else this.displayHeroCondition(condition.hero);
  }

  displayHeroCondition(hero: string): void {
    const { unitsLibrary } = this.game;
    const text = 'messages:Fog.clear.heroCondition';
    const values = { hero: unitsLibrary.getFamilyName(hero) };
    if (hero === unitsLibrary.getNextHero()) explainWithUnits(this.game, hero, text, values);
    else this.game.onHintMessage(text, false, values);
  }

  displayWandsCondition(): void {
    const wands = this.getOpenPrice() - this.game.wands;
    explainWithUnits(this.game, 'wands', 'messages:Fog.clear.notEnoughWands', { wands });
  }

  // ——— Opening ———

  /** Opens a free or paid block at once, or starts the battle. `unlock` takes the wands after the victory. */
  open(): void {
    // A second tap while the battle scene is loading.
    if (!Game.currentGame) return;
    if (this.isMoney() || this.isFree() || !this.head) {
      this.unlock();
      return;
    }
    // A running tutorial holds the focus that the battle scene needs.
    this.game.tutorial.finishAll();
    quarvel.metha.display({
      focus: 'BattleScene',
      actions: [ActionPlayer.delay(300), (next) => this.startBattle(next)],
    });
  }

  /** Removes the fog, takes the price in wands and gives the experience. */
  unlock(): void {
    const { game, head, id } = this;
    if (this.options.exp) game.gameLevel.addExp(this.options.exp, head);
    this.onOpen();
    for (const tile of this.tiles) {
      tile.onOpen();
      // Cells behind an obstacle get the fog of blocked grounds instead.
      this.fogs.blockedGrounds.add(tile.x, tile.y);
    }
    this.tiles = [];
    this.head = undefined;
    if (!this.isMoney()) game.takeWands(this.getOpenPrice());
    game.gameEvent('openfog', { fog: id });
    this.fogs.open(id);
    if (id === 'dragonIsland') game.gameEvent('opendragon');
  }

  /** Opens the block for gold. Returns false, and takes nothing, when there is too little. */
  buy(): boolean {
    const amount = this.getOpenPrice();
    if (!this.isMoney() || !quarvel.user.takeGold(amount)) return false;
    this.open();
    quarvel.eventLogger.logEvent('money_fog_ruby', { amount });
    quarvel.eventLogger.logEvent(`money_fog_${this.id}`);
    return true;
  }

  showBuyWindow(): void {
    if (!this.isMoney()) return;
    const { metha } = quarvel;
    metha.display({
      focus: 'BuyFogWindow',
      control: 'MenuBarGoldItem',
      action: metha.showWindow('BuyFogWindow', this),
    });
  }

  protected get game(): Merge {
    return getGame();
  }

  /** Stops the island and opens the battle scene. Nothing is paid or stored before the victory. */
  private startBattle(done: () => void): void {
    const { game } = this;
    const { x, y } = this.head!;
    const resources = game.unitsLibrary.listAvailableByType('resource');
    const plan: BattlePlan = {
      force: this.getOpenPrice(),
      // No hero may have been merged yet.
      hero: game.unitsLibrary.getCurrentHero() ?? 'dwarf',
      enemies: resources.length > 0 ? resources : ['wood'],
    };
    game.stop();
    Game.currentGame = undefined;
    Game.currentMiniGame = { x, y };
    this.fogs.onPlayBattle(plan, done);
  }
}
