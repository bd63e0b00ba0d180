import type { Translation } from '../Texts';
import { de } from './de';

/** What the game says in other languages than English, by language code. */
export const translations: Record<string, Translation> = { de };
