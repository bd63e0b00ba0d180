import { Node, type Size } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { libraryStyle } from './libraryStyle';

/** A panel of the library with the family's name as its header. */
export class FamilyPanel extends Node {
  constructor(title: string, content: Node, { width, height }: Partial<Size> = {}) {
    super();
    const { padding, header } = libraryStyle.panel;
    this.setContentSize2(
      width ?? content.width * content.scaleX + 2 * padding.x,
      height ?? content.height * content.scaleY + padding.top + padding.bottom,
    );
    this.setAnchorPoint2();
    const background = createPlate('@mergeui#frame#details_background', this);
    background.setPosition(this.width / 2, this.height / 2);
    const text = generateOnlyText(title, FONTS.LIGHT_TITLE_TEXT!);
    text.fitTo(this.width - 4 * header.x);
    const plate = createScale9Sprite('@unitslibrarywindow#frame#header_plate');
    plate.setContentSize(text.width + 2 * header.x, header.height);
    plate.setPosition(this.width / 2, this.height);
    plate.put(text);
    content.setAnchorPoint2();
    content.setPosition(this.width / 2, (this.height + padding.bottom - padding.top) / 2);
    for (const node of [background, content, plate]) this.addChild(node);
  }
}
