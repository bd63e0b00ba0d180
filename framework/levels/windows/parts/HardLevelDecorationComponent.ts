import { backOut, delay, ease, easeIn, type Node, repeatForever, scaleTo, sequence, show } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { windowDecorators } from '../../../ui/window/Decors';
import type { Window } from '../../../ui/window/Window';
import type { Level } from '../../episodes/Level';

export const hardLevelDecorationStyle = styleTable('HardLevelDecorationComponent', {
  /** False for games whose hard levels have no decorations. */
  active: true,
  /** Decorations that windows of hard levels have instead of their usual ones, by name. */
  on: {} as Record<string, boolean>,
  off: {} as Record<string, boolean>,
});

/** Replaces decorations of a window that belongs to a hard level. */
export function HardLevelDecorationComponent({ decors, window: frame }: Window, level: Level): void {
  const { active, on, off } = hardLevelDecorationStyle;
  if (!active || !decors || !level.isHard()) return;
  for (const name of Object.keys(off)) decors.setVisible(name, false);
  for (const name of Object.keys(on)) decors.add(name);
  const band = decors.getDecorById('hard_level_title_bg');
  if (band) {
    band.setContentSize(frame!.width - (windowDecorators.hard_level_title_bg!.offsetWidth ?? 0), band.height);
    decors.updateAll();
  }
  const sign = decors.getDecorById('hardLevelSign');
  if (!sign) return;
  decors.setVisible('hardLevelSignVictoryWindow', false);
  popUpAndPulse(sign);
}

function popUpAndPulse(sign: Node): void {
  const scale = sign.scaleX;
  sign.visible = false;
  sign.setScale(0.1 * scale);
  const pulse = sequence(ease(scaleTo(0.5, 0.9 * scale), easeIn(2)), ease(scaleTo(0.5, 1.1 * scale), easeIn(2)));
  const popUp = ease(scaleTo(0.5, 1.1 * scale), backOut);
  sign.runAction(sequence(delay(0.4), show(), popUp, repeatForever(pulse)));
}
