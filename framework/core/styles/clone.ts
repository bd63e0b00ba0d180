import { quarvel } from '../../quarvel';
import { Color } from './Color';
import { isRecord, isWhole, type StyleRecord } from './styles';

/** Copies a record or list; with `deep`, everything below it too. Fonts are shared, colours are copied. */
export function clone<T>(value: T, deep = false): T {
  if (!isRecord(value)) return value;
  if (value instanceof Color) return value.clone() as T;
  const copy = (item: unknown) => (deep ? clone(item, true) : item);
  if (Array.isArray(value)) return value.map(copy) as T;
  const result: StyleRecord = {};
  for (const [key, item] of Object.entries(value)) {
    if (deep && quarvel.config?.debugMode && isNode(item)) throw new Error(`clone node object with name - ${key}`);
    result[key] = isWhole(item) && !(item instanceof Color) ? item : copy(item);
  }
  return result as T;
}

/** Copying a node would copy half the scene. */
const isNode = (value: unknown): boolean => isRecord(value) && 'removeFromParent' in value;
