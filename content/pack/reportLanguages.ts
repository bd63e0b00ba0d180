import { languages } from './catalogue';
import type { Joined } from './JoinedBundle';

/** Prints how many texts of each language are still the English ones. */
export function reportLanguages({ bundles }: Joined): void {
  const textsOf = (language: string): Record<string, unknown> =>
    Object.assign({}, ...[...bundles.get(`language_${language}`)!.jsons.values()].map((make) => make()));
  const english = Object.entries(textsOf('en'));
  const counts = languages
    .filter((language) => language !== 'en')
    .map((language) => {
      const texts = textsOf(language);
      return `${language} ${english.filter(([key, text]) => texts[key] === text).length}`;
    });
  console.log(`Of ${english.length} texts still English: ${counts.join(', ')}`);
}
