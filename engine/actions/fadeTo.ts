/*
 * Interpolates a node's opacity from its own present value to a target.
 */
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Fades to an opacity from 0 to 255. */
export const fadeTo = (seconds: number, opacity: number): Action =>
  new TimedAction<number>(
    seconds,
    (fraction, node, from) => {
      node.opacity = between(from, opacity, fraction);
    },
    (node) => node.opacity,
  );

/**
 * Starts from the present opacity, not from 0, so a node that is already opaque shows no change.
 */
export const fadeIn = (seconds: number): Action => fadeTo(seconds, 255);
export const fadeOut = (seconds: number): Action => fadeTo(seconds, 0);
