import {
  type Action,
  backIn,
  backOut,
  bezierTo,
  call,
  ease,
  easeIn,
  easeOut,
  fadeTo,
  moveTo,
  type Node,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import type { Window } from './Window';

type Animation = (window: Window, done: () => void) => void;

export interface WindowAnimation {
  open: Animation;
  close: Animation;
}

const atOnce: Animation = (_window, done) => done();

/** Runs an action on the window's frame and calls back at its end. */
function play(window: Window, done: () => void, prepare: (frame: Node, window: Window) => Action): void {
  const frame = window.window!;
  frame.runAction(sequence(prepare(frame, window), call(done)));
}

const toRest = ({ basePosition: { x, y } }: Window, seconds: number): Action => ease(moveTo(seconds, x, y), backOut);

/** Opening and closing animations, by their name in the window's style. */
export const WINDOW_ANIMATIONS: Record<string, WindowAnimation> = {
  default: {
    open: (window, done) =>
      play(window, done, (frame) => {
        frame.setScale(0.8 * window.windowScale);
        return ease(scaleTo(0.3, window.windowScale), backOut);
      }),
    close: atOnce,
  },
  fallIn: {
    open: (window, done) =>
      play(window, done, (frame) => {
        window.setCascadeOpacityEnabledRecursively(true);
        frame.setScale(3.2 * window.windowScale);
        frame.opacity = 30;
        return spawn(ease(scaleTo(0.5, window.windowScale), easeIn(1.5)), ease(fadeTo(0.5, 255), easeIn(2)));
      }),
    close: atOnce,
  },
  fromLeft: {
    open: (window, done) =>
      play(window, done, (frame) => {
        frame.x = -window.basePosition.x;
        return toRest(window, 0.3);
      }),
    close: (window, done) => play(window, done, ({ x, y }) => ease(moveTo(0.3, -x, y), backIn)),
  },
  fromBelow: {
    open: (window, done) =>
      play(window, done, (frame) => {
        frame.y = 0;
        return toRest(window, 0.3);
      }),
    close: (window, done) => play(window, done, ({ x }) => ease(moveTo(0.4, x, 0), backIn)),
  },
  fromLeftToRight: {
    open: (window, done) =>
      play(window, done, (frame) => {
        frame.x = -frame.width / 2;
        return toRest(window, 0.3);
      }),
    close: (window, done) =>
      play(window, done, ({ y, width }) => ease(moveTo(0.3, window.width + width / 2, y), backIn)),
  },
  bezierCircle: {
    open: (window, done) =>
      play(window, done, (frame) => {
        const end = window.basePosition;
        const control1 = { x: end.x + 0.2 * window.width, y: window.height - frame.height / 2 };
        const control2 = { x: end.x + 0.35 * window.width, y: end.y - frame.height / 6 };
        frame.setScale(0.3 * window.windowScale);
        frame.setPosition(control1.x, control1.y);
        return spawn(bezierTo(0.25, { control1, control2, end }), ease(scaleTo(0.25, window.windowScale), easeIn(3)));
      }),
    close: (window, done) =>
      play(window, done, (frame) => {
        const control1 = window.basePosition;
        const end = { x: control1.x - 0.2 * window.width, y: window.height - frame.height / 2 };
        const control2 = { x: control1.x - 0.35 * window.width, y: control1.y - frame.height / 2 };
        frame.setPosition(control1.x, control1.y);
        return spawn(bezierTo(0.25, { control1, control2, end }), ease(scaleTo(0.25, 0.3), easeOut(0.33)));
      }),
  },
  instant: { open: atOnce, close: atOnce },
  /** Closes after its dialogue. */
  force: {
    open: atOnce,
    close: (window, done) => {
      const { dialogue } = window as Window & { dialogue?: { close(done: () => void): void } };
      if (dialogue) dialogue.close(done);
      else done();
    },
  },
};
