import { between } from '../math';
import type { Action } from './Action';
import { heightAt, type Jump } from './jumpBy';
import { travel } from './travel';

/** Jumps to a place in the parent's space. */
export const jumpTo = (seconds: number, jump: Jump): Action =>
  travel(seconds, (share, node, from) => {
    node.setPosition(between(from.x, jump.x, share), between(from.y, jump.y, share) + heightAt(share, jump));
  });
