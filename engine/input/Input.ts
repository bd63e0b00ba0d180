import type { Point } from '../geometry';
import type { Node } from '../nodes/Node';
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
import type { ListenerList } from './nodeListeners';
import { Touch } from './Touch';

type Claim = ReturnType<ListenerList<TouchHandlers>['ordered']>[number];

/** Turns what happens on the canvas into touches, mouse moves and keys, and offers them to the listeners. */
export class Input {
  private readonly touches = new Map<number, Touch>();
  private readonly claims = new Map<Touch, Claim[]>();

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly locate: (event: MouseEvent) => Point,
  ) {
    canvas.style.touchAction = 'none';
    canvas.addEventListener('pointerdown', (event) => this.begin(event));
    canvas.addEventListener('pointermove', (event) => this.move(event));
    canvas.addEventListener('pointerup', (event) => this.end(event, 'onEnded'));
    canvas.addEventListener('pointercancel', (event) => this.end(event, 'onCancelled'));
    canvas.addEventListener('wheel', (event) => this.roll(event), { passive: false });
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    window.addEventListener('keydown', (event) => this.key(event, 'onPressed'));
    window.addEventListener('keyup', (event) => this.key(event, 'onReleased'));
  }

  private begin(event: PointerEvent): void {
    if (event.pointerType === 'mouse') this.mouse(event, 'onDown');
    if (this.touches.has(event.pointerId)) return;
    if (event.isTrusted) this.canvas.setPointerCapture(event.pointerId);
    const touch = new Touch(event.pointerId, this.locate(event), event.button);
    this.touches.set(event.pointerId, touch);
    const claims: Claim[] = [];
    this.claims.set(touch, claims);
    for (const entry of touchListeners.ordered()) {
      if (!canHear(touchListeners, entry) || isCutOff(entry.target, touch.location) || !entry.handlers.onBegan(touch))
        continue;
      claims.push(entry);
      if (entry.handlers.swallow !== false) break;
    }
    this.tellAll('onBegan', touch);
  }

  private move(event: PointerEvent): void {
    if (event.pointerType === 'mouse') this.mouse(event, 'onMove');
    const touch = this.touches.get(event.pointerId);
    if (!touch) return;
    touch.move(this.locate(event));
    this.tellClaimers('onMoved', touch);
  }

  private end(event: PointerEvent, how: 'onEnded' | 'onCancelled'): void {
    if (event.pointerType === 'mouse') this.mouse(event, 'onUp');
    const touch = this.touches.get(event.pointerId);
    if (!touch) return;
    touch.move(this.locate(event));
    this.touches.delete(event.pointerId);
    this.tellClaimers(how, touch);
    this.claims.delete(touch);
  }

  private tellClaimers(what: 'onMoved' | 'onEnded' | 'onCancelled', touch: Touch): void {
    touch.isStopped = false;
    for (const entry of this.claims.get(touch) ?? []) {
      if (canHear(touchListeners, entry)) entry.handlers[what]?.(touch);
      if (touch.isStopped) return;
    }
    this.tellAll(what, touch);
  }

  private tellAll(what: keyof AllTouchesHandlers, touch: Touch): void {
    touch.isStopped = false;
    for (const entry of allTouchesListeners.ordered()) {
      if (canHear(allTouchesListeners, entry)) entry.handlers[what]?.([touch]);
      if (touch.isStopped) return;
    }
  }

  private roll(event: WheelEvent): void {
    event.preventDefault();
    this.mouse(event, 'onWheel', -event.deltaY);
  }

  private mouse(event: MouseEvent, what: keyof MouseHandlers, wheel = 0): void {
    let isStopped = false;
    const stop = () => {
      isStopped = true;
    };
    const input: MouseInput = { location: this.locate(event), button: event.button, wheel, stop };
    for (const entry of mouseListeners.ordered()) {
      if (canHear(mouseListeners, entry) && !isCutOff(entry.target, input.location)) entry.handlers[what]?.(input);
      if (isStopped) return;
    }
  }

  private key(event: KeyboardEvent, what: 'onPressed' | 'onReleased'): void {
    for (const entry of keyboardListeners.ordered()) {
      if (canHear(keyboardListeners, entry)) entry.handlers[what]?.(event.key, event);
    }
  }
}

/** A listener may have gone, or its node left the scene, while others heard the same event. */
function canHear<H>(list: ListenerList<H>, entry: ReturnType<ListenerList<H>['ordered']>[number]): boolean {
  return list.has(entry) && (typeof entry.target === 'number' || entry.target.running);
}

/** Does a node above show only what lies inside its rectangle, and the place lies outside? */
function isCutOff(target: Node | number, location: Point): boolean {
  if (typeof target === 'number') return false;
  for (let node = target.parent; node; node = node.parent) {
    if (node.cutsTouches && !node.hasTouch({ location })) return true;
  }
  return false;
}
