import { askApp } from './askApp';

/** Returns the two-letter code of the device's language. */
export function getSystemLanguage(): string {
  const ofPhone = askApp(({ AppActivityPlugin }) => AppActivityPlugin?.getDefaultLanguage?.());
  const language = ofPhone || globalThis.navigator?.language || 'en';
  const code = language.slice(0, 2).toLowerCase();
  // Some phones return "du" for Dutch.
  return code === 'du' ? 'nl' : code;
}
