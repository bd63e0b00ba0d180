import { quarvel } from '../../quarvel';
import { Color } from './Color';
import { finishTables, isRecord, type StyleRecord } from './styles';

/** What stands under these keys is no length: it is neither scaled nor rounded, with all below it. */
export const stableKeys = new Set(
  `verticalAlignment texType opacity scale9 parent rotation zoom scaleX scaleY anchorX anchorY zIndex zOrder
  mobileScaleAdd SIDEBAR_WIDTH MOBILE_MENU_SCALE MIN_SIDEBAR_X duration delay idleDelay closeButtonDelay visiblePages
  type hideDirection widthMultiplier number zeroPercentage dialogueStages baseline skew anchor factorX factorY smallMargin
  farAway visibleBox seconds`.split(/\s+/),
);

/** Nor does any scale, share or time. */
const STABLE_ENDINGS = /(scale|share|time)$/i;

/** Is this value a length, or a record that may hold lengths? */
export const needUpdateSizes = (key: string, value: unknown): boolean =>
  !(value instanceof Color) &&
  !(key === 'direction' && !isRecord(value)) &&
  !stableKeys.has(key) &&
  !STABLE_ENDINGS.test(key);

let isUpdated = false;

/**
 * Fits all style tables to the resolution of the pictures, before anything is drawn from them. Lengths become whole
 * numbers, at scale 1 too: a style value that needs its fraction stands under one of the stable keys.
 */
export function updateSizes(scale: number, imageFonts: { size: number; originalSize?: string }[] = []): void {
  if (isUpdated) return;
  isUpdated = true;
  for (const font of imageFonts) font.originalSize = String(font.size);
  const visited = new Set<object>();
  increaseStylesByKoef(imageFonts, scale, visited);
  finishTables((_name, table) => increaseStylesByKoef(table, scale, visited));
}

/** Scales the lengths of one table in place. Records in `visited` are passed over, new ones are added to it. */
export function increaseStylesByKoef(table: object, scale: number, visited?: Set<object>): void {
  if (visited?.has(table)) return;
  visited?.add(table);
  const record = table as StyleRecord;
  for (const [key, value] of Object.entries(record)) {
    if (!needUpdateSizes(key, value)) continue;
    if (isRecord(value)) increaseStylesByKoef(value, scale, visited);
    else if (typeof value === 'number' && !Array.isArray(table)) record[key] = toWhole(key, value * scale);
  }
}

/** A developer hears of a fraction that gets lost: it wants one of the stable keys. */
function toWhole(key: string, value: number): number {
  const whole = Math.round(value) + 0;
  if (quarvel.config?.debugMode && whole !== value) console.warn(`The style value ${key} ${value} becomes ${whole}`);
  return whole;
}
