import { Node } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { bounce } from '../../../framework/ui/effects/bounce';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { Stones } from '../Stones';

addFonts({ STONES_MOVES_TEXT: { ...FONTS.TEXT!, name: 'default', size: 100 } });

const SIZE = { width: 250, height: 186 };
const TITLE = { width: 210, height: 74 };

/** A panel with the number of moves that are left. */
export class MovesView extends Node {
  private readonly amount = generateTTFText(0, FONTS.STONES_MOVES_TEXT!);

  constructor(private readonly game: Stones) {
    super();
    this.setContentSize2(SIZE);
    this.setAnchorPoint2();
    const panel = createPlate('@stones#frame#panel', SIZE);
    const ribbon = createPlate('@windows#frame#window_title_background', TITLE);
    const title = generateTTFText('messages:Stones.moves', FONTS.WINDOW_TITLE_TEXT!);
    title.fitTo(0.7 * TITLE.width);
    this.amount.setString(game.moves);
    const top = SIZE.height - 14;
    for (const [node, y] of [
      [panel, SIZE.height / 2],
      [ribbon, top],
      [title, top + 4],
      [this.amount, SIZE.height / 2 - 14],
    ] as const) {
      node.setPosition(SIZE.width / 2, y);
      this.addChild(node);
    }
  }

  count(): void {
    this.amount.setString(this.game.moves);
    bounce(this.amount, { scale: 1.3 });
  }
}
