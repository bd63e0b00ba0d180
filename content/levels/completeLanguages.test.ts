import { expect, test } from 'vitest';
import { languages } from '../pack/catalogue';
import { joinBundles } from '../pack/JoinedBundle';
import type { BundleSource } from '../source';
import { completeLanguages } from './completeLanguages';

test("a game's own texts stand in English where a language lacks them", async () => {
  const texts = (language: string, game_json: object): BundleSource => ({
    bundle: `language_${language}`,
    jsons: { game_json: () => game_json },
  });
  const makers = [
    { folder: 'berries', bundles: [texts('en', { a: 'Berry', b: 'Bush' }), texts('de', { a: 'Beere' })] },
  ];
  const joined = joinBundles(makers, Object.fromEntries(languages.map((language) => [`language_${language}`, {}])));
  await completeLanguages(joined);
  const own = (language: string) => joined.bundles.get(`language_${language}`)!.jsons.get('game_json')!();
  expect(own('de')).toEqual({ a: 'Beere', b: 'Bush' });
  expect(own('ja')).toEqual({ a: 'Berry', b: 'Bush' });
});
