import { Node, type Size } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';

addFonts({ EXTRA_WINDOW_LETTER_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const wordsListStyle = styleTable('WordsListComponent', {
  word: { height: 70, padding: 12 },
  margin: 5,
  /** Space above and below the list. */
  padding: 4,
});

/** A scrolling list of the words that the player has found, the latest at the top. */
export class WordsListComponent extends Node {
  constructor({ words, width, height }: Size & { words: readonly string[] }) {
    super();
    const { word, margin, padding } = wordsListStyle;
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
    const background = createScale9Sprite('@main#frame#light_bg_png');
    background.setContentSize(this.width, this.height);
    background.setPosition(this.width / 2, this.height / 2);
    list.setPosition(width / 2, this.height - padding - list.height / 2);
    this.addChild(background);
    this.addChild(list);
  }
}

function createWord(text: string, { width, height }: Size): Node {
  const plate = createScale9Sprite(getWordBgImage());
  plate.setContentSize(width, height);
  const label = generateOnlyText(text.toUpperCase(), FONTS.EXTRA_WINDOW_LETTER_TEXT!);
  label.fitTo(0.9 * width);
  label.setPosition(width / 2, height / 2);
  plate.addChild(label);
  return plate;
}

function getWordBgImage(): string {
  const level = levels.currentGame?.level;
  if (quarvel.config.subtype !== 'stacks' || !level) return '@main#frame#row_player_png';
  const isBonus = level.isHard() || level.episode.isBonusRound();
  return `@game#frame#found_word_bg${level.isTricky() ? '_tricky' : isBonus ? '_bonus' : ''}_png`;
}
