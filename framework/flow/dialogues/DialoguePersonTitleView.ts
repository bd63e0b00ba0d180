import { type Coordinate, delay, fadeIn, fadeOut, Node, removeSelf, sequence } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

addFonts({ DIALOGUE_PERSON_TITLE_TEXT: { size: 40, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE } });

export const dialoguePersonTitleViewStyle = styleTable('DialoguePersonTitleView', {
  image: '@dialogues#frame#dialogue_name',
  /** Margin at both sides of the panel. */
  offsetX: 0,
  y: { align: 'top', anchor: 'center' } as Coordinate,
  text: { padding: { x: 5, y: 0 }, offset: { y: -3 } },
});

const FADE = 0.2;

/** The speaker's name. A new speaker gets a new plate, which waits until the old one has faded out. */
export class DialoguePersonTitleView extends Node {
  constructor(title: string) {
    super();
    const { image, text } = dialoguePersonTitleViewStyle;
    const label = generateOnlyText(title, FONTS.DIALOGUE_PERSON_TITLE_TEXT!);
    const plate = createScale9Sprite(image);
    plate.setContentSize2(
      Math.max(plate.width, label.width + 2 * text.padding.x),
      Math.max(plate.height, label.height + 2 * text.padding.y),
    );
    this.setContentSize(plate.width, plate.height);
    this.setAnchorPoint2();
    plate.setPosition(this.width / 2, this.height / 2);
    label.setPosition(this.width / 2, this.height / 2 + text.offset.y);
    this.addChild(plate);
    this.addChild(label);
    this.opacity = 0;
    this.runAction(sequence(delay(FADE), fadeIn(FADE)));
  }

  /** Centres the plate on the speaker, within the panel. */
  placeOver(x: number, panel: Node): void {
    const { offsetX, y } = dialoguePersonTitleViewStyle;
    const margin = offsetX + this.width / 2;
    this.setPositionRound(Math.max(margin, Math.min(panel.width - margin, x)), y);
  }

  leave(): void {
    this.stopAllActions();
    this.runAction(sequence(fadeOut(FADE), removeSelf()));
  }
}
