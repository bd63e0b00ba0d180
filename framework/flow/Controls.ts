import { toArray } from '../core/toArray';
import { quarvel } from '../quarvel';

/** Shows or hides a control, with or without its animation. */
export type ControlListener = (visible: boolean, instant?: boolean) => void;

/** A node that is a control. Its callbacks end with its clean-up. */
export interface ToggledControl {
  toggle: ControlListener;
  createListener(listener: ControlListener): ControlListener;
}

/** Delay in milliseconds that keeps the controls from flickering between two flows. */
const VISIBILITY_DELAY = 100;

export interface ControlOptions {
  /** True for a control that only belongs to windows: it is hidden while no flow runs. */
  isForWindows?: boolean;
}

/** The named controls around the scene. While a flow runs, only those that it allows are visible and enabled. */
export abstract class Controls {
  /** Controls that the running flow allows. */
  controls: string[] = [];
  readonly lastControlsVisible: Record<string, boolean> = {};

  private controlsVisible = true;
  private readonly onControlsListeners: Record<string, ControlListener> = {};
  private readonly forWindows = new Set<string>();
  private updateTimeout?: ReturnType<typeof setTimeout>;

  abstract isFocused(): boolean;

  registerControl(
    name: string,
    control: ControlListener | ToggledControl,
    { isForWindows = false }: ControlOptions = {},
  ): void {
    const listener =
      typeof control === 'function' ? control : control.createListener((...args) => control.toggle(...args));
    this.onControlsListeners[name] = listener;
    listener(false, true);
    this.lastControlsVisible[name] = false;
    if (isForWindows) this.forWindows.add(name);
    else this.forWindows.delete(name);
    // A flow can name the control for a window of the last scene.
    if (this.isVisible(name) && (!isForWindows || quarvel.windows.isActive())) this.apply(name, true);
  }

  /** Allows the running flow further controls. */
  showControlsWhileFocused(names: string | readonly string[], instant = false): void {
    for (const name of toArray(names)) {
      if (this.isFocused() && !this.controls.includes(name)) {
        this.controls.push(name);
        if (!this.lastControlsVisible[name]) this.apply(name, true, instant);
      } else if (instant) this.onControlsListeners[name]?.(true, instant);
    }
  }

  hideControlsWhileFocused(names: string | readonly string[]): void {
    if (!this.isFocused()) return;
    for (const name of toArray(names)) {
      if (!this.controls.includes(name)) continue;
      this.controls = this.controls.filter((other) => other !== name);
      if (this.lastControlsVisible[name] !== false) this.apply(name, false);
    }
  }

  hideAllControls(): void {
    this.hideControlsWhileFocused([...this.controls]);
  }

  controlIsHidden(name: string): boolean {
    return this.isFocused() && !this.controls.includes(name);
  }

  /** True when the control can be used; without a name, when no flow is running. */
  isControlEnabled(name?: string): boolean {
    return !this.isFocused() || (name !== undefined && this.controls.includes(name));
  }

  setControlsVisible(visible: boolean): void {
    this.controlsVisible = visible;
    clearTimeout(this.updateTimeout);
    this.updateTimeout = setTimeout(() => this.updateControlsVisibility(), VISIBILITY_DELAY);
  }

  updateControlsVisibility(): void {
    for (const name of Object.keys(this.onControlsListeners)) {
      const visible = this.isVisible(name);
      if (visible !== this.lastControlsVisible[name]) this.apply(name, visible);
    }
  }

  private isVisible(name: string): boolean {
    return this.controlsVisible ? !this.forWindows.has(name) : this.controls.includes(name);
  }

  private apply(name: string, visible: boolean, instant?: boolean): void {
    const listener = this.onControlsListeners[name];
    if (instant === undefined) listener?.(visible);
    else listener?.(visible, instant);
    this.lastControlsVisible[name] = visible;
  }
}
