import type { Node } from '../../engine';
import { gameHas } from '../core/config/features';
import { noop } from '../core/noop';
import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import type { Level } from '../levels/episodes/Level';
import type { GameBase, GameOptions, Outcome } from '../levels/game/GameBase';
import { quarvel } from '../quarvel';
import type { LateScene, SceneClass } from '../ui/scene/SceneProxy';
import type { BaseWindow } from '../ui/window/BaseWindow';
import type { WindowClass } from '../ui/window/Windows';
import { Controls } from './Controls';
import { FocusError } from './FocusError';
import { HeldStep } from './HeldStep';

/** A step of a flow. It must call `next` exactly once, now or later. Until then, no other flow can start. */
export type Step = (next: () => void) => void;

/** A flow that needs the focus. */
export interface DisplayRequest {
  /** Name of the flow. Running flows must have different names. */
  focus: string;
  actions?: readonly Step[];
  action?: Step;
  /** Controls that stay visible. */
  control?: string | readonly string[];
  /** Called when the request's turn comes; false drops the request. */
  filter?: () => boolean;
}

/** What the player wants to play, and what has led to it. */
export interface PlayOptions extends GameOptions {
  level?: Level;
  /** True when the player goes on from a won level. */
  playNext?: boolean;
  /** True when a daily task or a mission sent the player. */
  dailyTask?: boolean;
  mission?: boolean;
}

/** A change of progress that the support team offers. */
export interface OfferedProgress {
  /** Asks the player to accept it. */
  question: string;
  accept(): void;
}

/** The game around the levels, such as their map. It starts levels and gets their results. */
export interface MainObject {
  wantsToPlay(done: () => void, options?: PlayOptions): void;
  gamePlayed(outcome: Outcome, game: GameBase): void;
  /**
   * Returns the steps after a level, for games that don't go straight back to the main scene, such as the next round
   * of a cup. `goBack` opens the main scene.
   */
  listReturnSteps?(level: Level, goBack: Step): Step[];
  /** Returns true when the main scene must open before the next level, for example to show a building just paid for. */
  awaitsPlayer?(level: Level): boolean;
  /** The record that the game server stores, of games that have one. Call `addUpdateTask('metha')` after a change. */
  getInfo?(): unknown;
  updateInfo?(info: unknown, fromServer: boolean): void;
  /**
   * Reads progress that the support team offers, such as `{ farm: { building: 2, quest: 0 } }`. Returns undefined when
   * the game can't take it.
   */
  readProgress?(offer: unknown): OfferedProgress | undefined;
  /** Returns how many played levels aren't counted in the level number that players see. */
  takenLevelsAmount?(): number;
  /** Returns the stars that a won level adds to a simple game, which shows them in the victory window. */
  amountLevelStars?(level: Level): number;
  /** Returns the key that a won level has brought to a farm. The victory window shows it in place of its animation. */
  createProvidedKey?(options: { victory: true; noLabel: boolean }): Node | undefined;
  /** Returns the id of a farm's current building. Purchases are counted by it. */
  getBuildingId?(): string | number | undefined;
  /** The running knockout, and its cup while one runs. Each round of a cup is a new level, whoever wins. */
  readonly knockoutGame?: { readonly rumble?: object; stopRumble(): void };
  /** Plays the level of a building again. Without it, the usual start window opens. */
  wantsToReplay?(done: () => void, options: PlayOptions): void;
}

const metaTypes: Record<string, number> = { farm: 1, homefix: 2, knockout: 3, simple: 4, none: 5 };

/**
 * The focus manager. Only one flow at a time holds the focus, and only that one may open windows, change scenes or move
 * the camera. A flow is a list of steps; after its last step, the focus goes to the next request.
 *
 * Four classes let things wait. Each has its own question:
 * - `Metha`: may this open a window, change the scene or move the camera now? It belongs to the page.
 * - `Counter`: is the game idle, so that quests, level-ups and lessons can begin? It belongs to a game and ends with it.
 * - `DeferredEffects`, in the merge game: has the player seen the move whose hints and counters should follow?
 * - `Flights`, in the merge game: how much of a saved amount is still flying to its counter?
 */
export class Metha extends Controls {
  // Types of the game around the levels. HOSE is a map of levels; FARM and HOMEFIX have buildings; KNOCKOUT has rounds
  // against opponents; SIMPLE has only a button for the next level; the merge game uses NONE.
  static readonly HOSE = 0;
  static readonly FARM = 1;
  static readonly HOMEFIX = 2;
  static readonly KNOCKOUT = 3;
  static readonly SIMPLE = 4;
  static readonly NONE = 5;

  /** Name of the flow that holds the focus. Initially, the start holds it. */
  focus: string | false = 'initialize';
  /** Called once, when the last window has closed. Set by `showWindow`. */
  onceNoWindowsListener?: () => void;
  /** Called when the focus is free and no request is waiting: the placements can offer something. */
  onFocusLostListenerPlacements: () => void = noop;
  /** Tests by name whether a flow waits for the player without a window, for example in a dialogue. */
  readonly playersTurns: Record<string, () => boolean> = {};
  /** The game's main scene, set at start. */
  mainScene!: SceneClass | LateScene;
  /** Games with levels replace it. */
  mainObject: MainObject = { wantsToPlay: (done) => done(), gamePlayed: noop };

  private pendingListeners: (() => void)[] = [];
  private triggerTimeout?: ReturnType<typeof setTimeout>;
  private readonly heldStep = new HeldStep(() => this.isPlayersTurn());

  // ——— Flows ———

  isFocused(): boolean {
    return this.focus !== false;
  }

  /** Starts a flow, or drops it when another one holds the focus. */
  display(request: DisplayRequest): void {
    if (this.isFocused() || request.filter?.() === false) return;
    const { focus, action } = request;
    this.grabFocus(focus, request);
    try {
      this.compound(() => this.freeFocus(focus), request.actions ?? (action ? [action] : []));
    } catch (error) {
      throw FocusError.readable(error);
    }
  }

  displayWhenFreeFocus(request: DisplayRequest): void {
    this.whenFreeFocus(() => this.display(request));
  }

  /** Calls back as soon as the focus is free. */
  whenFreeFocus(callback: () => void): void {
    if (this.isFocused()) this.pendingListeners.push(callback);
    else callback();
  }

  /** Takes the focus from the running flow, which ends without a further step. */
  distract(request: DisplayRequest): void {
    if (!this.isFocused()) this.debugMessage(`Distract without focus! ${request.focus}`);
    if (this.focus === request.focus) {
      this.debugMessage(`Distract same focus!${request.focus}`);
      return;
    }
    this.focus = false;
    this.display(request);
  }

  /** Runs steps within the current flow; they end with it. */
  compound(done: () => void, steps: readonly Step[]): void {
    this.runFrom(0, { done, steps, name: this.focus });
  }

  /**
   * Returns the step that opens a window, by its name or its class, and waits until all windows are closed. The name
   * can also be that of a registered scene; the step then ends when the player can use the scene.
   *
   *     metha.display({ focus: 'showPack', action: metha.showWindow('PackWindow') });
   */
  showWindow<Args extends unknown[]>(Window: new (...args: Args) => BaseWindow, ...args: Args): Step;
  showWindow(name: string, ...args: unknown[]): Step;
  showWindow(window: string | WindowClass, ...args: unknown[]): Step {
    return (next) => {
      if (typeof window === 'string' && quarvel.scenes.isRegistered(window)) {
        quarvel.scenes.open(window, args, next);
        return;
      }
      this.onceNoWindowsListener = next;
      quarvel.windows.open(window as string, ...args);
    };
  }

  /** True when `showWindow` knows a window or a scene of this name. */
  canShow(name: string): boolean {
    return quarvel.windows.isRegistered(name) || quarvel.scenes.isRegistered(name);
  }

  /** Opens a window at once: in the running flow, which then allows these controls too, or else in a new flow. */
  openWindow(
    { focus, control = [] }: Pick<DisplayRequest, 'focus' | 'control'>,
    name: string,
    ...args: unknown[]
  ): void {
    if (this.isFocused()) {
      this.showControlsWhileFocused(control);
      quarvel.windows.open(name, ...args);
    } else this.display({ focus, control, action: this.showWindow(name, ...args) });
  }

  private runFrom(index: number, chain: { done: () => void; steps: readonly Step[]; name: string | false }): void {
    const { done, steps, name } = chain;
    if (this.focus !== name) return;
    this.heldStep.end();
    const step = steps[index];
    if (!step) {
      done();
      return;
    }
    if (name) this.heldStep.begin(name, index, steps.length);
    try {
      step(() => this.runFrom(index + 1, chain));
    } catch (error) {
      throw FocusError.tag(error, { index, focus: name, length: steps.length });
    }
  }

  private isPlayersTurn(): boolean {
    if (quarvel.windows?.isActive() || quarvel.forces?.onceForceClosed) return true;
    return Object.values(this.playersTurns).some((isTurn) => isTurn());
  }

  grabFocus(name: string, { control = [] }: Pick<DisplayRequest, 'control'> = {}): void {
    if (this.isFocused()) this.debugMessage(`Want to grab focus: ${name} focus is already given: ${this.focus}`);
    console.log(`Grab focus: ${name}`);
    clearTimeout(this.triggerTimeout);
    this.focus = name;
    this.controls = typeof control === 'string' ? [control] : [...control];
    this.setControlsVisible(false);
  }

  freeFocus(name: string): void {
    if (!this.isFocused()) this.debugMessage(`Want to free focus: ${name} focus is already free!`);
    if (this.focus !== name) {
      console.log(`Wrong focus clearing: ${this.focus} > ${name}`);
      return;
    }
    console.log(`Focus freed: ${name}`);
    this.heldStep.end();
    this.focus = false;
    this.setControlsVisible(true);
    clearTimeout(this.triggerTimeout);
    this.triggerTimeout = setTimeout(() => this.trigger(), 0);
  }

  /** Offers the free focus to waiting requests until one takes it. */
  trigger(): void {
    while (!this.isFocused()) {
      const callback = this.pendingListeners.shift();
      if (!callback) {
        this.onFocusLostListenerPlacements();
        return;
      }
      callback();
    }
  }

  /** Reports an error in a flow: throws in debug mode, else sends a report. */
  debugMessage(text: string): void {
    if (quarvel.config.debugMode) throw new Error(text);
    const { stack } = new Error(text);
    setTimeout(() => {
      throw new Error(`${text} .. ${stack}`);
    }, 0);
  }

  // ——— The game around the levels ———

  getType(): number {
    return metaTypes[quarvel.config.metha ?? ''] ?? Metha.HOSE;
  }

  /** True where the game of buildings has a plain main scene. The side bar then opens the map of buildings. */
  withSimpleMain(): boolean {
    return gameHas('simpleMain') && (findSource().simpleMain || isLocalhost());
  }

  hasLevelMap(): boolean {
    return this.getType() === Metha.HOSE;
  }

  getMainScene(): SceneClass | LateScene {
    return this.mainScene;
  }

  /** Call it only while holding the focus. */
  gotoMainScene(callback: () => void = noop): void {
    quarvel.scenes.replaceScene(this.getMainScene(), callback);
  }

  getMainObject(): MainObject {
    return this.mainObject;
  }

  /** Plays the next level, or offers energy to a player without any. Call it only while holding the focus. */
  wantsToPlay(done: () => void, options?: PlayOptions): void {
    if (quarvel.lives?.isEmpty()) this.showWindow('LivesShopWindow')(done);
    else this.mainObject.wantsToPlay(done, options);
  }

  /** Plays the level again, after a window to choose boosters. Call it only while holding the focus. */
  wantsToReplay(done: () => void, options: PlayOptions & { level: Level }): void {
    const { level } = options;
    if (!quarvel.plot.offersBoosters()) level.play(done, options);
    else if (level.building && this.mainObject.wantsToReplay) this.mainObject.wantsToReplay(done, options);
    else this.showWindow('LevelStartWindow', options)(done);
  }
}
