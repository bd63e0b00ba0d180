import { type Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { Place } from '../../minigames/mine/MineField';
import { mineFieldStyle } from './mineStyles';

const CELL = '@minesweeper#json#cell_json';

/** One cell of the mine: the rock, and its contents once it is cracked. */
export class MineCellView extends Spine {
  private flag?: Node;
  private bomb?: Node;

  constructor({ col, row }: Place) {
    super(CELL);
    const { cell } = mineFieldStyle;
    this.setSkin((col + row) % 2 ? '2' : '1');
    this.setAnimation(0, 'idle', true);
    this.setPosition((col + 0.5) * cell, (row + 0.5) * cell);
  }

  crack(): void {
    // The pointer may have enlarged the rock. The ground under it must not cover its neighbours.
    this.setScale(1);
    this.setAnimation(1, 'boom');
  }

  showNumber(bombs: number): void {
    if (!bombs) return;
    const number = generateTTFText(bombs, {
      ...FONTS.MINE_NUMBER_TEXT!,
      color: mineFieldStyle.numberColors[bombs - 1]!,
    });
    this.placeAtCenter(number, 2);
  }

  showBomb(): void {
    const bomb = new Spine(CELL);
    bomb.setAnimation(0, 'bomb_idle');
    this.bomb = this.placeAtCenter(bomb, 1);
  }

  explode(): void {
    this.bomb?.removeFromParent();
    this.zOrder = 1;
    this.setAnimation(2, 'bomb');
  }

  setFlag(isSet: boolean): void {
    this.flag?.removeFromParent();
    this.flag = isSet ? this.placeAtCenter(new Sprite('@minesweeper#frame#flag'), 3) : undefined;
  }

  placeAtCenter<T extends Node>(node: T, zOrder: number): T {
    node.setPosition(this.width / 2, this.height / 2);
    this.addChild(node, zOrder);
    return node;
  }
}
