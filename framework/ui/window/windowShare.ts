import type { Node } from '../../../engine';
import type { Window } from './Window';

/** The post that a window offers: its occasion, and the placeholders of its texts. */
export interface WindowShare {
  shareId: string;
  toReplace?: Record<string, unknown>;
}

/** Check box with which the player shares what a window shows. */
export interface WindowShareBox extends Node {
  /** Called when the window is visible again: another one may have changed the choice. */
  updateState(): void;
  /** Called after the window has closed. */
  onWindowClose(): void;
}

/** Filled by `framework/social` on platforms where players can share. This folder can't import it. */
export const windowShare = {
  createCheckBox: (_share: WindowShare, _window: Window, _buttons: readonly Node[]): WindowShareBox | undefined =>
    undefined,
};
