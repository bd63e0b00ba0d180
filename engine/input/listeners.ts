import type { Point } from '../geometry';
import type { Node } from '../nodes/Node';
import { ListenerList, type Listening } from './ListenerList';
import type { Touch } from './Touch';

export interface TouchHandlers {
  /** Returns true to claim the touch. Only then does the listener receive its further events. */
  onBegan(touch: Touch): boolean | undefined;
  onMoved?(touch: Touch): void;
  onEnded?(touch: Touch): void;
  onCancelled?(touch: Touch): void;
  /** For targets that are tapped: returns true while they take taps. A finger may miss a small one by a little. */
  canTap?(touch: Touch): boolean;
  /** For a target that draws things without listeners, such as the units of a map: true when the touch hits one. */
  hitsThing?(touch: Touch): boolean;
  /** True when a claimed touch doesn't reach nodes behind; true by default. */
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
  /** Positive when the wheel turns upwards, away from the player. */
  wheel: number;
  /** Stops the event: later listeners don't receive it. */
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

/** Listens to single touches. A listener of a node ends with the node; a number sets a fixed priority. */
export const listenTouch = (target: Node | number, handlers: TouchHandlers): Listening =>
  touchListeners.add(target, handlers);

/** Listens to all current touches together, also claimed ones. */
export const listenAllTouches = (target: Node | number, handlers: AllTouchesHandlers): Listening =>
  allTouchesListeners.add(target, handlers);

export const listenMouse = (target: Node | number, handlers: MouseHandlers): Listening =>
  mouseListeners.add(target, handlers);

/** Listens to keys, named as in `KeyboardEvent.key`. */
export const listenKeyboard = (target: Node | number, handlers: KeyboardHandlers): Listening =>
  keyboardListeners.add(target, handlers);
