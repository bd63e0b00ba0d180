import { letterFont, letterLanguages } from '../fonts/letterFont';
import { languages } from '../pack/catalogue';
import type { Joined } from '../pack/JoinedBundle';

/**
 * Completes the language bundles of a game with levels: its own texts (`game_json`) stand in English where they aren't
 * translated, and the fonts contain the letters of all texts.
 */
export async function completeLanguages({ bundles }: Pick<Joined, 'bundles'>): Promise<void> {
  const english = bundles.get('language_en')!.jsons.get('game_json')?.();
  for (const language of languages) {
    const { jsons } = bundles.get(`language_${language}`)!;
    const texts = { ...Object(english), ...Object(jsons.get('game_json')?.()) };
    jsons.set('game_json', () => texts);
  }
  await Promise.all(
    letterLanguages.map(async (language) => {
      const { jsons, fonts } = bundles.get(`language_${language}`)!;
      fonts.set(
        'letters_ttf',
        await letterFont(
          language,
          [...jsons.values()].map((make) => make()),
        ),
      );
    }),
  );
}
