import type { Point } from '../geometry';
import { engineHooks } from '../hooks';
import type { Node } from '../nodes/Node';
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

/** Some browsers count the wheel in lines. */
const LINE_HEIGHT = 40;

/** Turns what happens on the canvas into touches, mouse moves and keys, and offers them to the listeners. */
export class Input {
  private readonly touches = new Map<number, Touch>();
  /** Who claimed a touch hears the rest of it. */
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
    // The mouse has left: whatever it hovered over lies outside now.
    canvas.addEventListener('pointerleave', (event) => isMouse(event) && this.mouse(event, 'onMove'));
    canvas.addEventListener('wheel', (event) => this.roll(event), { passive: false });
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    window.addEventListener('keydown', (event) => key(event, 'onPressed'));
    window.addEventListener('keyup', (event) => key(event, 'onReleased'));
  }

  private begin(event: PointerEvent): void {
    // A dialogue of the page or a gesture of the phone may have kept the end of earlier touches from us. The first
    // finger on the screen ends them all.
    for (const touch of [...this.touches.values()]) {
      if (event.isPrimary || event.pointerId === touch.id) this.finish(touch, 'onCancelled');
    }
    if (isMouse(event)) this.mouse(event, 'onDown');
    // Moves outside the canvas belong to the touch too. Only real fingers can be held on to.
    if (event.isTrusted) this.canvas.setPointerCapture(event.pointerId);
    const touch = new Touch(event.pointerId, this.locate(event), event.button, event.timeStamp);
    const claims: Listener<TouchHandlers>[] = [];
    this.touches.set(event.pointerId, touch);
    this.claims.set(touch, claims);
    for (const listener of touchListeners.ordered()) {
      if (!canHear(listener, touch.location) || !listener.handlers.onBegan(touch)) continue;
      claims.push(listener);
      if (listener.handlers.swallow !== false) break;
    }
    tellAll('onBegan', touch);
  }

  private move(event: PointerEvent): void {
    if (isMouse(event)) this.mouse(event, 'onMove');
    const touch = this.touches.get(event.pointerId);
    if (!touch) return;
    touch.move(this.locate(event), event.timeStamp);
    this.tell('onMoved', touch);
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
    this.tell(how, touch);
    this.claims.delete(touch);
  }

  private tell(what: 'onMoved' | 'onEnded' | 'onCancelled', touch: Touch): void {
    touch.isStopped = false;
    for (const listener of this.claims.get(touch)!) {
      try {
        if (canHear(listener)) listener.handlers[what]?.(touch);
      } catch (error) {
        // Others must still hear that the finger has gone: a list would wait for it for ever.
        engineHooks.report(error as Error);
      }
      if (touch.isStopped) return;
    }
    tellAll(what, touch);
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
      // Whoever the mouse has left must hear of it, also behind the edge of a scroll view.
      if (canHear(listener)) listener.handlers[what]?.(input);
      if (isStopped) return;
    }
  }
}

const isMouse = ({ pointerType }: PointerEvent): boolean => pointerType === 'mouse';

function tellAll(what: keyof AllTouchesHandlers, touch: Touch): void {
  touch.isStopped = false;
  for (const listener of allTouchesListeners.ordered()) {
    if (canHear(listener)) listener.handlers[what]?.([touch]);
    if (touch.isStopped) return;
  }
}

function key(event: KeyboardEvent, what: 'onPressed' | 'onReleased'): void {
  // What is typed into a field of the page isn't meant for the game.
  if (event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement) return;
  for (const listener of keyboardListeners.ordered()) {
    if (canHear(listener)) listener.handlers[what]?.(event.key, event);
  }
}

/** A listener may have gone, or its node left the scene, while others heard the same event. */
function canHear({ target, isRemoved }: Listener<unknown>, location?: Point): boolean {
  if (isRemoved) return false;
  return typeof target === 'number' || (target.running && !(location && isCutOff(target, location)));
}

/** Does a node above show only what lies inside its rectangle, and the place lies outside? */
function isCutOff(target: Node, location: Point): boolean {
  for (let node = target.parent; node; node = node.parent) {
    if (node.cutsTouches && !node.hasTouch({ location })) return true;
  }
  return false;
}
