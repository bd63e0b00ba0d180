import { quarvel } from '../../quarvel';
import { Color } from './Color';
import { finishTables, isRecord, type StyleRecord } from './styles';

/** Keys whose values aren't lengths: they, and all values below them, are neither scaled nor rounded. */
export const stableKeys = new Set(
  `verticalAlignment texType opacity scale9 parent rotation zoom scaleX scaleY anchorX anchorY zIndex zOrder
  mobileScaleAdd SIDEBAR_WIDTH MOBILE_MENU_SCALE MIN_SIDEBAR_X duration delay idleDelay closeButtonDelay visiblePages
  type hideDirection widthMultiplier number zeroPercentage dialogueStages baseline skew anchor factorX factorY smallMargin
  farAway visibleBox seconds`.split(/\s+/),
);

/** Endings of further keys whose values aren't lengths. */
const STABLE_ENDINGS = /(scale|fraction|time|seconds)$/i;

/** True when the value is a length, or a record that may hold lengths. */
export const needUpdateSizes = (key: string, value: unknown): boolean =>
  !(value instanceof Color) &&
  !(key === 'direction' && !isRecord(value)) &&
  !stableKeys.has(key) &&
  !STABLE_ENDINGS.test(key);

let isUpdated = false;

/**
 * Scales all style tables to the resolution of the textures. Call it before anything is drawn. Lengths are rounded to
 * whole numbers, even at scale 1: a value that needs its fraction must use one of `stableKeys`.
 */
export function updateSizes(scale: number, imageFonts: { size: number; originalSize?: string }[] = []): void {
  if (isUpdated) return;
  isUpdated = true;
  for (const font of imageFonts) font.originalSize = String(font.size);
  const visited = new Set<object>();
  increaseStylesByKoef(imageFonts, scale, visited);
  finishTables((_name, table) => increaseStylesByKoef(table, scale, visited));
}

/** Scales the lengths of one table in place. Skips the records in `visited` and adds the others to it. */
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

/** Rounds a length. In debug mode a lost fraction is logged: its key belongs in `stableKeys`. */
function toWhole(key: string, value: number): number {
  const whole = Math.round(value) + 0;
  if (quarvel.config?.debugMode && whole !== value) console.warn(`Styles: ${key} ${value} is rounded to ${whole}`);
  return whole;
}
