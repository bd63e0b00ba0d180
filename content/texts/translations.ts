import type { Texts } from './index';

/** What speaks another language than English, by language code and key. */
export const translations: Record<string, Texts> = {};
