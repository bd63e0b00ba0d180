import { expect, test } from 'vitest';
import { listTranslationFaults } from '../../../../content/texts/listTranslationFaults';
import { bundles } from './index';
import { translations } from './translations';

test('every language has all texts of the example', () => {
  const [english] = bundles.map(({ jsons }) => jsons!.game_json!() as Record<string, string>);
  const faults = Object.entries(translations).map(([language, texts]) => [
    language,
    listTranslationFaults(texts, english!),
  ]);
  expect(faults.filter(([, list]) => list!.length)).toEqual([]);
});
