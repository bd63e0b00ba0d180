import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const keyOf = (name: string) => `${DataLoaderTypes.ID}_copy_${name}`;

/**
 * What players have paid for is kept twice: what the record that it belongs to has lost comes back from here.
 * Whoever saves the record saves the copy with it.
 */
export const secondCopy = {
  load: (name: string): unknown => DataLoader.load(keyOf(name)),

  save(name: string, value: unknown): void {
    const key = keyOf(name);
    if (DataLoader.load(key, { raw: true }) !== JSON.stringify(value ?? null)) DataLoader.save(key, value);
  },
};
