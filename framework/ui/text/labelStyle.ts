import { styleTable } from '../../core/styles/styles';
import { isSafari } from '../device';

/** How far letters are pushed down, as a share of their size. */
export const labelStyle = styleTable('TTFText', { baseline: 0, safari: { baseline: 0 } });

export function getBaseline(fontSize: number): number {
  const { baseline } = isSafari() ? labelStyle.safari : labelStyle;
  return fontSize > 40 ? baseline * fontSize : Math.floor((baseline * fontSize) / 3);
}
