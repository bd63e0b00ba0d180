import { device } from '../../core/platform/device';
import { styleTable } from '../../core/styles/styles';
import { readUserAgent } from '../../data/readUserAgent';

/** How far letters are pushed down, as a share of their size. */
export const labelStyle = styleTable('TTFText', { baseline: 0, safari: { baseline: 0 } });

/** Letters are drawn a little higher there. */
const isSafari = device.isIos || readUserAgent(globalThis.navigator?.userAgent ?? '').browser === 'Safari';

export function getBaseline(fontSize: number): number {
  const { baseline } = isSafari ? labelStyle.safari : labelStyle;
  return fontSize > 40 ? baseline * fontSize : Math.floor((baseline * fontSize) / 3);
}
