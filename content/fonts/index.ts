/*
 * Lists the fonts for the packer: Rubik at weight 700 for the bundle `main`, split into one file
 * per script, followed by the bundles of `languageLetters`. That list is awaited while its module
 * loads, so importing this one waits until the reduced fonts exist.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { BundleSource } from '../source';
import { languageLetters } from './languageLetters';

/**
 * An ES module has no `require` of its own. This one turns package names into file paths, as seen
 * from this module.
 */
const find = createRequire(import.meta.url).resolve;
/**
 * Read once at load, so a missing package fails here. The keys must include each entry of
 * `scripts`: an absent one would pass silently as an undefined range.
 */
const ranges: Record<string, string> = JSON.parse(readFileSync(find('@fontsource/rubik/unicode.json'), 'utf8'));

/** Scripts of the game's languages that the game's font supports. */
const scripts = ['latin', 'latin-ext', 'cyrillic', 'arabic'];

export const bundles: BundleSource[] = [
  {
    bundle: 'main',
    fonts: {
      basefont_ttf: {
        name: 'Rubik',
        files: scripts.map((script) => ({
          path: find(`@fontsource/rubik/files/rubik-${script}-700-normal.woff2`),
          range: ranges[script]!,
        })),
      },
    },
  },
  ...languageLetters,
];
