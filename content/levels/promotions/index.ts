import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { inset, rounded } from '../../draw/plates';
import type { BundleSource } from '../../source';

interface Poster {
  title: string;
  /** Descriptions in the languages of that game. */
  texts: Record<string, string>;
  sky: Shade;
  /** The main figure of the image, and two things beside it. */
  things: [string, string, string];
}

const night: Shade = ['#8a7bff', '#3a2f8f'];
const meadow: Shade = ['#bdf0ff', '#a9e05a'];
const dusk: Shade = ['#ffd9a0', '#ff8f7d'];
const lagoon: Shade = palette.sea;

const posters: Record<string, Poster> = {
  hollowmere: {
    title: 'Hollowmere',
    texts: {
      en: 'Merge three of a kind, wake the heroes and win the island back from the clouds!',
      ru: 'Объединяй по три, буди героев и отвоюй остров у облаков!',
    },
    sky: lagoon,
    things: ['desert-island', 'pineapple', 'crossed-swords'],
  },
  spellbrook: {
    title: 'Spellbrook',
    texts: {
      en: 'Spell words, brew magic and help the young witch through her first year!',
      de: 'Bilde Wörter, braue Magie und hilf der jungen Hexe durch ihr erstes Jahr!',
      es: '¡Forma palabras, prepara magia y ayuda a la joven bruja en su primer año!',
      fr: 'Forme des mots, prépare des potions et aide la jeune sorcière durant sa première année !',
      it: 'Componi parole, prepara magie e aiuta la giovane strega nel suo primo anno!',
      ru: 'Составляй слова, вари зелья и помоги юной ведьме в её первый год!',
    },
    sky: night,
    things: ['crystal-ball', 'open-book', 'sparkles'],
  },
  whiskertumble: {
    title: 'Whiskertumble',
    texts: {
      en: 'Towers of words, and kittens that love to topple them.',
      fr: 'Des tours de mots, et des chatons qui adorent les renverser.',
      ru: 'Башни из слов и котята, которые обожают их ронять.',
    },
    sky: meadow,
    things: ['cat-face', 'yarn', 'paw-prints'],
  },
  cardmarrow: {
    title: 'Cardmarrow',
    texts: {
      en: 'A quiet game of patience in a garden that grows with every card.',
      de: 'Eine ruhige Patience in einem Garten, der mit jeder Karte wächst.',
      es: 'Un solitario tranquilo en un jardín que crece con cada carta.',
      fr: 'Une réussite paisible dans un jardin qui pousse à chaque carte.',
      it: 'Un tranquillo solitario in un giardino che cresce a ogni carta.',
      ru: 'Спокойный пасьянс в саду, который растёт с каждой картой.',
    },
    sky: dusk,
    things: ['joker', 'spade-suit', 'heart-suit'],
  },
  laurelrun: {
    title: 'Laurelrun',
    texts: {
      en: 'Find words faster than the others, and win the cup!',
      de: 'Finde Wörter schneller als die anderen und gewinne den Pokal!',
      es: '¡Encuentra palabras más rápido que los demás y gana la copa!',
      fr: 'Trouve des mots plus vite que les autres et gagne la coupe !',
      it: 'Trova le parole più in fretta degli altri e vinci la coppa!',
      ru: 'Находи слова быстрее всех и выиграй кубок!',
    },
    sky: lagoon,
    things: ['trophy', 'running-shoe', 'sports-medal'],
  },
  reedjaw: {
    title: 'Reedjaw',
    texts: {
      en: 'The crocodile knows many words. Do you know more?',
      de: 'Das Krokodil kennt viele Wörter. Kennst du mehr?',
      es: 'El cocodrilo sabe muchas palabras. ¿Sabes tú más?',
      fr: 'Le crocodile connaît beaucoup de mots. En connais-tu plus ?',
      it: 'Il coccodrillo conosce molte parole. Tu ne conosci di più?',
      ru: 'Крокодил знает много слов. А ты знаешь больше?',
    },
    sky: meadow,
    things: ['crocodile', 'sheaf-of-rice', 'butterfly'],
  },
  brothline: {
    title: 'Brothline',
    texts: {
      en: 'Cook with letters, and make an old inn beautiful again.',
      de: 'Koche mit Buchstaben und mach ein altes Gasthaus wieder schön.',
      es: 'Cocina con letras y devuelve la belleza a una vieja posada.',
      fr: 'Cuisine avec des lettres et rends sa beauté à une vieille auberge.',
      it: 'Cucina con le lettere e fai tornare bella una vecchia locanda.',
      ru: 'Готовь из букв и верни красоту старому трактиру.',
    },
    sky: dusk,
    things: ['pot-of-food', 'house-with-garden', 'hammer'],
  },
  gumdrift: {
    title: 'Gumdrift',
    texts: {
      en: 'Three sweets in a row, and off they go!',
      ru: 'Три сладости в ряд — и полетели!',
    },
    sky: ['#ffc6ec', '#ff7fb8'],
    things: ['lollipop', 'candy', 'bubbles'],
  },
  candlewick: {
    title: 'Candlewick',
    texts: {
      en: 'Match the harvest, light the lamps and wake the sleeping farm.',
      ru: 'Собирай урожай, зажигай фонари и разбуди спящую ферму.',
    },
    sky: night,
    things: ['candle', 'tractor', 'ear-of-corn'],
  },
  mistharbor: {
    title: 'Mistharbor',
    texts: {
      en: 'Match, fight and sail: who has stolen the light of the harbour?',
      ru: 'Собирай, сражайся, плыви: кто украл свет гавани?',
    },
    sky: lagoon,
    things: ['sailboat', 'anchor', 'octopus'],
  },
  spotwhistle: {
    title: 'Spotwhistle',
    texts: {
      en: 'Two pictures, five differences, and a clock that ticks.',
      ru: 'Две картинки, пять отличий и тикающие часы.',
    },
    sky: meadow,
    things: ['magnifying-glass-tilted-left', 'camera', 'framed-picture'],
  },
  glyphwater: {
    title: 'Glyphwater',
    texts: {
      en: 'Old signs hold the river back. Match them, and let it run!',
      ru: 'Древние знаки сдерживают реку. Собери их, и пусть она течёт!',
    },
    sky: dusk,
    things: ['moai', 'droplet', 'scroll'],
  },
};

const size = { width: 620, height: 360 };

function draw({ sky, things: [hero, left, right] }: Poster): string {
  const box = { x: 0, y: 0, ...size };
  return (
    rounded(box, 40, palette.line) +
    rounded(inset(box, 6), 34, vertical(...sky)) +
    `<ellipse cx="310" cy="300" rx="250" ry="34" fill="#000" opacity=".14"/>` +
    emojiAt(left, { x: 130, y: 220, size: 150, rotate: -8 }) +
    emojiAt(right, { x: 490, y: 220, size: 150, rotate: 8 }) +
    emojiAt(hero, { x: 310, y: 180, size: 250 })
  );
}

/** Adverts for our other games, in the languages that each of them has. */
export const bundles: BundleSource[] = Object.entries(posters).flatMap(([id, poster]) =>
  Object.entries(poster.texts).map(([language, description]) => ({
    bundle: `promotion_${id}_${language}`,
    pictures: [{ key: 'image', ...size, svg: () => draw(poster) }],
    jsons: { words_json: () => ({ title: poster.title, description }) },
  })),
);
