import type { Point } from '../geometry';
import { engineHooks } from '../hooks';
import type { Node } from '../nodes/Node';
import { findMissedTarget } from './findMissedTarget';
import type { Listener } from './ListenerList';
import {
  type AllTouchesHandlers,
  allTouchesListeners,
  keyboardListeners,
  type MouseHandlers,
  type MouseInput,
  mouseListeners,
  type TouchHandlers,
  touchListeners,
} from './listeners';
import { Touch } from './Touch';

/** Height of a line in pixels, for browsers that count the wheel in lines. */
const LINE_HEIGHT = 40;

/** Converts DOM events of the canvas into touches, mouse events and keys, and passes them to the listeners. */
export class Input {
  private readonly touches = new Map<number, Touch>();
  /** The listeners that claimed a touch. They receive its further events. */
  private readonly claims = new Map<Touch, Listener<TouchHandlers>[]>();

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly locate: (event: MouseEvent) => Point,
  ) {
    canvas.style.touchAction = 'none';
    canvas.addEventListener('pointerdown', (event) => this.begin(event));
    canvas.addEventListener('pointermove', (event) => this.move(event));
    canvas.addEventListener('pointerup', (event) => this.end(event, 'onEnded'));
    canvas.addEventListener('pointercancel', (event) => this.end(event, 'onCancelled'));
    // After `pointerleave`, the mouse is outside everything it hovered over.
    canvas.addEventListener('pointerleave', (event) => isMouse(event) && this.mouse(event, 'onMove'));
    canvas.addEventListener('wheel', (event) => this.roll(event), { passive: false });
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    window.addEventListener('keydown', (event) => key(event, 'onPressed'));
    window.addEventListener('keyup', (event) => key(event, 'onReleased'));
  }

  private begin(event: PointerEvent): void {
    // A browser dialog or system gesture can swallow `pointerup`: a new primary pointer cancels every open touch.
    for (const touch of [...this.touches.values()]) {
      if (event.isPrimary || event.pointerId === touch.id) this.finish(touch, 'onCancelled');
    }
    if (isMouse(event)) this.mouse(event, 'onDown');
    // Keeps receiving moves outside the canvas. Synthetic events can't capture the pointer.
    if (event.isTrusted) this.canvas.setPointerCapture(event.pointerId);
    const touch = new Touch(event.pointerId, this.locate(event), event.button, event.timeStamp);
    const claims: Listener<TouchHandlers>[] = [];
    this.touches.set(event.pointerId, touch);
    this.claims.set(touch, claims);
    const listeners = touchListeners.ordered().filter((listener) => canHear(listener, touch.location));
    if (!isMouse(event)) touch.missedTarget = findMissedTarget(touch, listeners);
    for (const listener of listeners) {
      // An earlier listener may have removed this one.
      if (!canHear(listener) || !listener.handlers.onBegan(touch)) continue;
      claims.push(listener);
      if (listener.handlers.swallow !== false) break;
    }
    notifyAll('onBegan', touch);
  }

  private move(event: PointerEvent): void {
    if (isMouse(event)) this.mouse(event, 'onMove');
    const touch = this.touches.get(event.pointerId);
    if (!touch) return;
    touch.move(this.locate(event), event.timeStamp);
    this.notify('onMoved', touch);
  }

  private end(event: PointerEvent, how: 'onEnded' | 'onCancelled'): void {
    if (isMouse(event)) this.mouse(event, 'onUp');
    const touch = this.touches.get(event.pointerId);
    if (!touch) return;
    touch.move(this.locate(event), event.timeStamp);
    this.finish(touch, how);
  }

  private finish(touch: Touch, how: 'onEnded' | 'onCancelled'): void {
    this.touches.delete(touch.id);
    this.notify(how, touch);
    this.claims.delete(touch);
  }

  private notify(what: 'onMoved' | 'onEnded' | 'onCancelled', touch: Touch): void {
    touch.isStopped = false;
    for (const listener of this.claims.get(touch)!) {
      try {
        if (canHear(listener)) listener.handlers[what]?.(touch);
      } catch (error) {
        // The other listeners must get the event, or a list would wait for the end of the touch for ever.
        engineHooks.report(error as Error);
      }
      if (touch.isStopped) return;
    }
    notifyAll(what, touch);
  }

  private roll(event: WheelEvent): void {
    event.preventDefault();
    const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : LINE_HEIGHT;
    this.mouse(event, 'onWheel', -event.deltaY * unit);
  }

  private mouse(event: MouseEvent, what: keyof MouseHandlers, wheel = 0): void {
    let isStopped = false;
    const stop = () => {
      isStopped = true;
    };
    const input: MouseInput = { location: this.locate(event), button: event.button, wheel, stop };
    for (const listener of mouseListeners.ordered()) {
      // Nodes that the mouse has left need the event, also outside the edge of a scroll view.
      if (canHear(listener)) listener.handlers[what]?.(input);
      if (isStopped) return;
    }
  }
}

const isMouse = ({ pointerType }: PointerEvent): boolean => pointerType === 'mouse';

function notifyAll(what: keyof AllTouchesHandlers, touch: Touch): void {
  touch.isStopped = false;
  for (const listener of allTouchesListeners.ordered()) {
    if (canHear(listener)) listener.handlers[what]?.([touch]);
    if (touch.isStopped) return;
  }
}

function key(event: KeyboardEvent, what: 'onPressed' | 'onReleased'): void {
  // Keys typed into an input field of the page aren't for the game.
  if (event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement) return;
  for (const listener of keyboardListeners.ordered()) {
    if (canHear(listener)) listener.handlers[what]?.(event.key, event);
  }
}

/** False when another listener of the same event has removed this one or its node. */
function canHear({ target, isRemoved }: Listener<unknown>, location?: Point): boolean {
  if (isRemoved) return false;
  return typeof target === 'number' || (target.running && !(location && isCutOff(target, location)));
}

/** True when an ancestor clips touches and the location is outside it. */
function isCutOff(target: Node, location: Point): boolean {
  for (let node = target.parent; node; node = node.parent) {
    if (node.cutsTouches && !node.hasTouch({ location })) return true;
  }
  return false;
}
