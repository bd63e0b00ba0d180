import type { Texts } from '../../../texts/Texts';
import { ar } from './ar';
import { de } from './de';
import { es } from './es';
import { fr } from './fr';
import { it } from './it';
import { ja } from './ja';
import { ko } from './ko';
import { lv } from './lv';
import { nl } from './nl';
import { pl } from './pl';
import { pt } from './pt';
import { ru } from './ru';
import { tr } from './tr';
import { zh } from './zh';

/** Texts of games with levels in languages other than English, by language code. */
export const translations: Record<string, Texts> = { ar, de, es, fr, it, ja, ko, lv, nl, pl, pt, ru, tr, zh };
