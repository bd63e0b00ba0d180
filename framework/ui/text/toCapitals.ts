import { quarvel } from '../../quarvel';

/** Returns a text in capitals, by the rules of the player's language: in Turkish, "i" becomes "İ". */
export const toCapitals = (text: string): string => text.toLocaleUpperCase(quarvel.settings.language);
