import { setMaxListeners } from 'node:events';
import { vi } from 'vitest';
import { noop } from '../../../core/noop';

/** The parts of a web page that the platforms' adapters use, for tests in Node. */

const pen = new Proxy({}, { get: () => noop });

/** An element with the little that payment dialogs and the engine use. */
class FakeElement {
  style = {};
  onclick?: (() => void) | null;
  parentElement?: FakeElement;
  readonly contentWindow = {};

  append(...children: FakeElement[]): void {
    for (const child of children) child.parentElement = this;
  }

  remove(): void {}

  getContext(): unknown {
    return pen;
  }

  click(): void {
    this.onclick?.();
  }
}

class FakeMessage extends Event {
  constructor(type: string, fields: object) {
    super(type);
    Object.assign(this, fields);
  }
}

const frames: FakeElement[] = [];
const page = new EventTarget();
// The frames of closed pages keep listening.
setMaxListeners(0, page);
const createElement = (tag: string) => {
  const element = new FakeElement();
  if (tag === 'iframe') frames.push(element);
  return element;
};
const globals = {
  navigator: { userAgent: '' },
  window: globalThis,
  document: { referrer: '', body: new FakeElement(), createElement, querySelectorAll: () => frames.slice(-1) },
  MessageEvent: FakeMessage,
  addEventListener: page.addEventListener.bind(page),
  removeEventListener: page.removeEventListener.bind(page),
  dispatchEvent: page.dispatchEvent.bind(page),
};
// The adapters and the engine look at the page while they are imported: import this module before them.
for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
