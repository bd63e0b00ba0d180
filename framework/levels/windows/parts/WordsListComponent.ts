import { Node, type Size } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { createBox } from '../../../ui/layout/createBox';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { toCapitals } from '../../../ui/text/toCapitals';
import { byDifficulty } from '../../episodes/byDifficulty';

addFonts({ EXTRA_WINDOW_LETTER_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const wordsListStyle = styleTable('WordsListComponent', {
  /** With `scaleYOnly`, a plate keeps the proportions of its image in height, and is stretched in width. */
  word: { height: 70, padding: 12, scaleYOnly: false },
  margin: 5,
  /** Space above and below the list. */
  padding: 4,
  /** Image behind the list; undefined for none. */
  bg: '@main#frame#light_bg_png' as string | undefined,
});

/** A scrolling list of the words that the player has found, the latest at the top. */
export class WordsListComponent extends Node {
  constructor({ words, width, height }: Size & { words: readonly string[] }) {
    super();
    const { word, margin, padding, bg } = wordsListStyle;
    const rowSize = { width: width - 2 * word.padding, height: word.height };
    const rows = new Layout(
      words.map((text) => createWord(text, rowSize)),
      { direction: VERTICAL, margin, padding: { x: word.padding, y: margin } },
    );
    const list = new ScrollView(rows, { direction: ScrollView.DIR_VERTICAL });
    list.setContentSize(width, Math.min(height, rows.height));
    list.scrollToDefault();
    this.setContentSize2(width, height + 2 * padding);
    this.setAnchorPoint2();
    if (bg) this.put(createPlate(bg, this));
    list.setPosition(width / 2, this.height - padding - list.height / 2);
    this.addChild(list);
  }
}

function createWord(text: string, { width, height }: Size): Node {
  const plate = createBox({ width, height });
  const background = createScale9Sprite(getWordBgImage());
  // The image keeps its own height, so that its corners aren't cut on low rows.
  const scale = wordsListStyle.word.scaleYOnly ? height / background.height : 1;
  background.setContentSize(width / scale, height / scale);
  background.setScale(scale);
  plate.put(background);
  const label = generateOnlyText(toCapitals(text), FONTS.EXTRA_WINDOW_LETTER_TEXT!);
  label.fitTo(0.9 * width);
  plate.put(label);
  return plate;
}

function getWordBgImage(): string {
  const level = levels.currentGame?.level;
  if (quarvel.config.subtype !== 'stacks' || !level) return '@main#frame#row_player_png';
  const kind = byDifficulty(level, { regular: '', hard: '_bonus', tricky: '_tricky', bonus: '_bonus' });
  return `@game#frame#found_word_bg${kind}_png`;
}
