/*
 * Checks that the game's texts fit the data that refers to them. The tests gather faulty keys or
 * products and expect an empty list, so a failure shows what is wrong. Keys are looked up in one
 * merged English dictionary, while the last test compares the other languages with English through
 * listTranslationFaults. The payment test also sets shared settings and the shared dictionary.
 */
import { expect, test } from 'vitest';
import { defaults } from '../../framework/core/config/projects';
import { Messages } from '../../framework/core/Messages';
import { pushTypes } from '../../framework/data/reminders/pushTypes';
import { quarvel } from '../../framework/quarvel';
import { getProducts } from '../../framework/store/catalogue/createCatalogue';
import { PACK_PRODUCTS, WHISKERTUMBLE_PRODUCTS } from '../../framework/store/catalogue/PACK_PRODUCTS';
import { PRODUCTS } from '../../framework/store/catalogue/PRODUCTS';
import { describeProduct } from '../../framework/store/describeProduct';
import { getLocalizedText } from '../../framework/ui/text/getLocalizedText';
import { bundles } from '../documents';
import { levelTextsOf } from '../levels/texts';
import { translations as levelTranslations } from '../levels/texts/translations';
import { languages } from '../pack/catalogue';
import { unitNames } from '../units';
import { everywhere } from './everywhere';
import { familyNames } from './families';
import { dictionaryOf, textsOf } from './index';
import { levelGameTexts } from './levelGames';
import { listTranslationFaults } from './listTranslationFaults';
import type { Texts } from './Texts';
import { translations } from './translations';

/**
 * Later sources win, so a text from dictionaryOf replaces one of levelGameTexts with the same key.
 * The new object as target keeps the imported ones unchanged.
 */
const english: Texts = Object.assign({}, levelGameTexts, ...Object.values(dictionaryOf('en')));

test('every family has a name, and its stages too', () => {
  expect(Object.keys(familyNames).sort()).toEqual(Object.keys(unitNames).sort());
});

test('players can choose every language that has texts, by its own name', () => {
  // Only the defaults are sorted here, in a copy, so languages must already be in sorted order.
  expect([...defaults.languages].sort()).toEqual(languages);
  expect(languages.filter((language) => !everywhere[language])).toEqual([]);
});

test('every reminder has a text and a title', () => {
  const keys = Object.values(pushTypes).flatMap(({ key }) => [key, `${key}.Title`]);
  expect(keys.filter((key) => !english[key]?.length)).toEqual([]);
});

test('every product has its texts', () => {
  const products = Object.entries({ ...PRODUCTS, ...PACK_PRODUCTS, ...WHISKERTUMBLE_PRODUCTS });
  const missing = products.flatMap(([key, { title, description, boughtMessage }]) =>
    [title, description, boughtMessage].flatMap((text) => {
      // An absent text stays undefined and is skipped. 'messages:a.b' is looked up as 'a.b'.
      const textKey = text?.replace('messages:', '');
      return textKey && !english[textKey] ? `${key}: ${textKey}` : [];
    }),
  );
  expect(missing).toEqual([]);
});

// The last check wants an exclamation mark with at least one character and no percent sign before
// it: 'Coins! 50%' passes, '50% off!' fails, and so does a placeholder left ahead of the first
// mark.
test.each(languages)('%s: payment dialogs describe every product', (language) => {
  // Both assignments outlast the test, so each language must set them before products and texts
  // are read.
  quarvel.settings = { language } as typeof quarvel.settings;
  Messages.setDictionary({ ...dictionaryOf(language).common_json, ...levelTextsOf(language) });
  const products = Object.values(getProducts({ type: 'board', name: 'whiskertumble', source: 'sp_mbga' }));
  expect(products.filter(({ title }) => !getLocalizedText(title))).toEqual([]);
  // One portal gets the part before the last exclamation mark.
  expect(products.map(describeProduct).filter((text) => !/^[^%]+[!！]/.test(text))).toEqual([]);
});

test('the posts and requests of players use only existing texts', () => {
  // Searching the serialised bundles finds keys at any depth. Without a single match the result is
  // null and the test throws instead of passing on nothing.
  const keys = JSON.stringify(bundles.map(({ jsons }) => jsons?.share_json?.())).match(/(?<=messages:)[\w.]+/g)!;
  expect(keys.filter((key) => !(key in english))).toEqual([]);
});

test.each(languages.filter((language) => language !== 'en'))(
  '%s says all that English says, with the same placeholders',
  (language) => {
    const island: Texts = Object.assign({}, ...Object.values(dictionaryOf('en')));
    // Keys found in everywhere are not demanded from a translation.
    const wanted = Object.fromEntries(Object.entries(island).filter(([key]) => !(key in everywhere)));
    expect(listTranslationFaults(textsOf(translations[language]!), wanted)).toEqual([]);
    // Games with levels may replace texts of the island, also where English says the same in both.
    const replaced = Object.entries(wanted).filter(([key]) => key in levelTranslations[language]!);
    // A key in both sources is measured by levelGameTexts, because it is spread last.
    const wantedByLevels = { ...Object.fromEntries(replaced), ...levelGameTexts };
    expect(listTranslationFaults(levelTranslations[language]!, wantedByLevels)).toEqual([]);
  },
);
