import { between } from '../math';
import type { Action } from './Action';
import { heightAt, type Jump } from './jumpBy';
import { travel } from './travel';

/** Jumps to a place in the parent's space. */
export const jumpTo = (seconds: number, jump: Jump): Action =>
  travel(seconds, (fraction, node, from) => {
    node.setPosition(between(from.x, jump.x, fraction), between(from.y, jump.y, fraction) + heightAt(fraction, jump));
  });
