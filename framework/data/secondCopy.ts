import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const keyOf = (name: string) => `${DataLoaderTypes.ID}_copy_${name}`;

/**
 * Stores a second copy of what players have paid for, in case the main record gets damaged. Code that saves the main
 * record must save the copy too.
 */
export const secondCopy = {
  load: (name: string): unknown => DataLoader.load(keyOf(name)),

  save(name: string, value: unknown): void {
    const key = keyOf(name);
    if (DataLoader.load(key, { raw: true }) !== JSON.stringify(value ?? null)) DataLoader.save(key, value);
  },
};
