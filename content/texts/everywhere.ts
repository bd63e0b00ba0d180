import { notificationTexts } from './notifications';
import type { Texts } from './Texts';

/** Texts that are the same in every language: names, and texts that contain only a number. */
export const everywhere: Texts = {
  /** The game's own name: the page's title, and `gameTitle` in other texts. */
  Hollowmere: 'Hollowmere',

  ar: 'العربية',
  de: 'Deutsch',
  en: 'English',
  es: 'Español',
  fr: 'Français',
  it: 'Italiano',
  ja: '日本語',
  ko: '한국어',
  lv: 'Latviešu',
  nl: 'Nederlands',
  pl: 'Polski',
  pt: 'Português',
  ru: 'Русский',
  tr: 'Türkçe',
  zh: '中文',

  facebook: 'Facebook',
  ok: 'Odnoklassniki',
  vk: 'Vkontakte',
  mbga: 'Yahoo Mobage',
  nk: 'Nasza Klasa',
  xsolla: 'Xsolla',
  androidsocial: 'Google',
  applesocial: 'Apple',

  'ShopWindow.title': '',
  'LivesShopWindow.products.buyEnergy': '%{restoreAmount}',
  'LivesShopWindow.products.softCurrencyVerySmall': '%{amount}',
  'LivesShopWindow.products.softCurrencySmall': '%{amount}',
  'LivesShopWindow.products.softCurrencyMedium': '%{amount}',
  'LivesShopWindow.products.softCurrencyLarge': '%{amount}',

  ...Object.fromEntries(Object.keys(notificationTexts).map((key) => [`${key}.Title`, ['%{gameTitle}']])),
};
