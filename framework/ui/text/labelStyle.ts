import { device } from '../../core/platform/device';
import { styleTable } from '../../core/styles/styles';
import { readUserAgent } from '../../data/readUserAgent';

/** Offset of the letters downwards, as a fraction of their size. */
export const labelStyle = styleTable('TTFText', { baseline: 0, safari: { baseline: 0 } });

/** Safari draws letters slightly higher. */
const isSafari = device.isIos || readUserAgent(globalThis.navigator?.userAgent ?? '').browser === 'Safari';

export function getBaseline(fontSize: number): number {
  const { baseline } = isSafari ? labelStyle.safari : labelStyle;
  return fontSize > 40 ? baseline * fontSize : Math.floor((baseline * fontSize) / 3);
}
