import { delay, director, moveTo, NineSlice, type Node, type Point, removeSelf, sequence } from '../../../engine';
import type { MessageParameters } from '../../core/Messages';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { getSceneOffsetY } from '../scene/getSceneOffsetY';
import { generateTTFText } from '../text/generateTTFText';
import { LabelTTF } from '../text/LabelTTF';

addFonts({ NOTIFICATION_TEXT: { size: 40, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE } });

export const notificationStyle = styleTable('Notification', {
  zOrder: 22,
  targetY: 90,
  image: { margin: 15, y: -10 },
  text: { y: -30 },
  width: 150,
  height: 200,
  paddingX: 80,
  paddingY: 30,
});

export interface NotificationOptions {
  /** Values of the text's placeholders. */
  toReplace?: MessageParameters;
  /** Shown to the left of the text. */
  image?: Node;
}

/** A banner that slides down from the top of the screen and back. */
export class NotificationView extends NineSlice {
  private readonly baseHeight: number;
  private parts: Node[] = [];

  constructor() {
    super('@main#frame#notification_bg_png');
    this.baseHeight = this.height;
  }

  setMessage(message: string, { toReplace, image }: NotificationOptions = {}): void {
    const style = notificationStyle;
    for (const part of this.parts) part.removeFromParent();
    const text = generateTTFText(message, FONTS.NOTIFICATION_TEXT!, toReplace);
    const imageWidth = image ? image.width * image.scaleX : 0;
    const imageHeight = image ? image.height * image.scaleY : 0;
    const imageRoom = image ? imageWidth + style.image.margin : 0;
    const room = 0.85 * director.size.width - imageRoom;
    const isWrapped = text.width * text.scaleX > room;
    if (isWrapped && text instanceof LabelTTF) {
      text.setDimensions(room);
      text.setHorizontalAlignment('center');
    }
    this.setContentSize(
      Math.max(style.width, text.width * text.scaleX + style.paddingX + imageRoom),
      Math.max(
        style.height,
        this.baseHeight,
        isWrapped ? text.height - 2 * style.text.y + style.paddingY : 0,
        image ? imageHeight + 2 * style.image.margin - 2 * style.text.y + style.paddingY : 0,
      ),
    );
    const y = this.height / 2 + style.text.y;
    text.setPositionRound(this.width / 2 + imageRoom / 2, y);
    image?.setPositionRound(imageWidth / 2 + 2 * style.image.margin, y + style.image.y);
    this.parts = image ? [text, image] : [text];
    for (const part of this.parts) this.addChild(part);
    this.slide();
  }

  private slide(): void {
    const { width, height } = director.size;
    const hidden: Point = { x: width / 2, y: height + this.height / 2 };
    const shownY = height - this.height / 2 - getSceneOffsetY() + notificationStyle.targetY;
    this.stopAllActions();
    this.setPosition(hidden.x, hidden.y);
    quarvel.audio.playSound('@main#url#notification_effect');
    this.runAction(sequence(moveTo(0.2, hidden.x, shownY), delay(3), moveTo(0.5, hidden.x, hidden.y), removeSelf()));
  }
}
