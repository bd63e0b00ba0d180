import type { Node } from '../../../engine';
import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import type { BaseWindow } from '../../ui/window/BaseWindow';
import type { Step } from '../Metha';
import type { ForceOptions } from './Force';
import type { ForceConfig } from './ForceConfig';

export type ForceElement = Node | typeof Forces.NO_ELEMENT;

/** The server's copy is a number with one bit for each id. */
const SYNCED_FORCES = 52;
const readIds = read.list(read.whole(0));
const readSum = read.record({ forces: read.whole(0) }, 'forces');

/**
 * Forced hints: each shows a control once. The scene darkens, a hand presses the control, and a bubble explains it. The
 * hint ends when the player presses the control, whose handler first calls `closeRunningForce`.
 */
export class Forces {
  /** Passed in place of a node for a hint that only shows a text. */
  static readonly NO_ELEMENT = 'emptyForceElement';
  static readonly DAILY_TASKS_FORCE: ForceConfig = {
    id: 10,
    event: 'daily_tasks_force',
    text: 'messages:Forces.DailyTasks',
    finger: { startY: 100 },
  };
  static readonly PERIODIC_BONUS_FORCE: ForceConfig = {
    id: 12,
    event: 'periodic_bonus_force',
    text: 'messages:Forces.PeriodicBonus',
    finger: { startY: 100 },
  };
  static readonly BONUS_ROUND_FORCE: ForceConfig = {
    id: 21,
    event: 'bonus_round_force',
    text: 'messages:Forces.BonusRound',
    finger: { startY: 100 },
  };
  static readonly BUY_ENERGY_ICON: ForceConfig = {
    id: 36,
    text: 'messages:BuyEnergy.IconForce',
    finger: { useForceTarget: true },
  };
  static readonly BUY_ENERGY_SHOP: ForceConfig = { window: true, finger: { useForceTarget: true } };

  /** Called once when the hint has closed, to continue the flow that shows it. */
  onceForceClosed?: () => void;

  private onceClosed: (() => void)[] = [];
  /** Hints whose control was missing, by scene. Doesn't keep old scenes in memory. */
  private readonly missed = new WeakMap<object, ForceConfig[]>();
  private shownForces: number[];
  private running?: { window: BaseWindow; config: ForceConfig };

  constructor() {
    this.shownForces = readIds(DataLoader.load(DataLoaderTypes.FORCES)) ?? [];
  }

  /**
   * Shows a hint for a node. Call it while holding the focus. Returns undefined when the hint was shown already or the
   * node isn't visible.
   */
  create(element: ForceElement | undefined, config: ForceConfig, options?: ForceOptions): BaseWindow | undefined {
    if (!this.isAvailable(element, config)) return undefined;
    const node = element === Forces.NO_ELEMENT ? undefined : element;
    const window = quarvel.windows.open('Force', node, config, options);
    if (window) this.running = { window, config };
    return window;
  }

  isAvailable(element: ForceElement | undefined, { id }: ForceConfig): boolean {
    const isReady = element === Forces.NO_ELEMENT || element?.isRunningSafe() === true;
    return isReady && !this.isShown(id);
  }

  /**
   * Returns true while a placement may offer the hint. A hint whose control was missing waits for the next scene:
   * offered again at once, it would take the focus for ever.
   */
  isDue(config: ForceConfig): boolean {
    return !this.listMissed().includes(config) && !this.isShown(config.id);
  }

  /**
   * Returns the step of a flow that shows a hint and waits for its end. `point` calls `create`, and returns nothing
   * when the control is missing.
   */
  createStep(config: ForceConfig, point: () => unknown): Step {
    return (next) => {
      if (point()) {
        this.onceForceClosed = next;
        return;
      }
      this.listMissed().push(config);
      next();
    };
  }

  private listMissed(): ForceConfig[] {
    const scene = quarvel.scenes.runningScene() ?? this;
    const list = this.missed.get(scene) ?? [];
    this.missed.set(scene, list);
    return list;
  }

  isRunningForce(config?: ForceConfig): boolean {
    return this.running !== undefined && (!config || config.id === this.running.config.id);
  }

  /** True while a hint points at a control of the scene, not of an open window. */
  isPointingAtScene(): boolean {
    return this.running !== undefined && !this.running.config.window;
  }

  /** Ends the running hint and marks it as shown. */
  closeRunningForce(): void {
    const { running, onceForceClosed } = this;
    const { scenes } = quarvel;
    if (!running?.window.isBundlesLoaded) return;
    this.saveForce(running.config.id);
    this.running = undefined;
    this.onceForceClosed = undefined;
    running.window.close();
    // Controls of the old size would cover the window that the flow may open next.
    if (scenes.hasPendingSize()) scenes.applyPendingSize();
    for (const callback of this.onceClosed.splice(0)) callback();
    onceForceClosed?.();
  }

  /** Calls back at the end of the next hint. The flow that shows the hint uses `onceForceClosed`. */
  whenForceClosed(callback: () => void): void {
    this.onceClosed.push(callback);
  }

  isShown(id?: number): boolean {
    return id !== undefined && this.shownForces.includes(id);
  }

  saveForce(id?: number): void {
    if (id === undefined || this.isShown(id)) return;
    this.shownForces.push(id);
    this.save();
  }

  /** Marks a hint as not shown, so that it can appear again. */
  clearForce(id: number): void {
    this.shownForces = this.shownForces.filter((shown) => shown !== id);
    this.save();
  }

  reset(): void {
    this.shownForces = [];
    this.save();
  }

  getInfo(): { forces: number } {
    return { forces: this.shownForces.reduce((sum, id) => sum + 2 ** id, 0) };
  }

  updateInfo(info: { forces: number }, fromServer = false): void {
    const { forces } = readSum(info) ?? this.getInfo();
    const ids = Array.from({ length: SYNCED_FORCES }, (_, id) => id);
    this.shownForces = ids.filter((id) => Math.floor(forces / 2 ** id) % 2 === 1);
    this.save(fromServer);
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.FORCES, this.shownForces);
    if (!fromServer) quarvel.synchronizer.addUpdateTask('forces');
  }
}
