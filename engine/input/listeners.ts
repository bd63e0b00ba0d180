import type { Point } from '../geometry';
import type { Node } from '../nodes/Node';
import { ListenerList, type Listening } from './ListenerList';
import type { Touch } from './Touch';

export interface TouchHandlers {
  /** Answers whether the listener claims the touch: only then it hears the rest of it. */
  onBegan(touch: Touch): boolean | undefined;
  onMoved?(touch: Touch): void;
  onEnded?(touch: Touch): void;
  onCancelled?(touch: Touch): void;
  /** A claimed touch goes to nobody behind; true by default. */
  swallow?: boolean;
}

export interface AllTouchesHandlers {
  onBegan?(touches: readonly Touch[]): void;
  onMoved?(touches: readonly Touch[]): void;
  onEnded?(touches: readonly Touch[]): void;
  onCancelled?(touches: readonly Touch[]): void;
}

export interface MouseInput {
  location: Point;
  button: number;
  /** Above zero when the wheel is rolled up, away from the player. */
  wheel: number;
  /** No later listener hears of this event. */
  stop(): void;
}

export interface MouseHandlers {
  onMove?(mouse: MouseInput): void;
  onWheel?(mouse: MouseInput): void;
  onDown?(mouse: MouseInput): void;
  onUp?(mouse: MouseInput): void;
}

export interface KeyboardHandlers {
  onPressed?(key: string, event: KeyboardEvent): void;
  onReleased?(key: string, event: KeyboardEvent): void;
}

export const touchListeners = new ListenerList<TouchHandlers>();
export const allTouchesListeners = new ListenerList<AllTouchesHandlers>();
export const mouseListeners = new ListenerList<MouseHandlers>();
export const keyboardListeners = new ListenerList<KeyboardHandlers>();

/** Hears touches one by one: bound to a node it lives as long as the node, with a number it has a fixed priority. */
export const listenTouch = (target: Node | number, handlers: TouchHandlers): Listening =>
  touchListeners.add(target, handlers);

/** Hears all fingers together, whoever claimed them. */
export const listenAllTouches = (target: Node | number, handlers: AllTouchesHandlers): Listening =>
  allTouchesListeners.add(target, handlers);

export const listenMouse = (target: Node | number, handlers: MouseHandlers): Listening =>
  mouseListeners.add(target, handlers);

/** Keys go by their names in `KeyboardEvent.key`. */
export const listenKeyboard = (target: Node | number, handlers: KeyboardHandlers): Listening =>
  keyboardListeners.add(target, handlers);
