/*
 * Shows one line of text at the bottom of its parent and fits it again whenever the scene changes
 * size. It needs a parent, whose width limits the text, so writing starts in `onEnter` and not in
 * a constructor.
 */
import { Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

export const lotteryNoteStyle = styleTable('LotteryNote', {
  margin: 20,
  place: { x: { align: 'center' as const }, y: { align: 'bottom' as const, dy: 12 } },
});

/** Line at the lower edge of a shop: where buyers find the rules of the community's lottery. */
export class LotteryNote extends Node {
  override onEnter(): void {
    super.onEnter();
    quarvel.eventBus.on('changeSceneSize', () => this.write(), this);
    this.write();
  }

  private write(): void {
    const text = generateOnlyText('messages:Lottery.info', FONTS.SMALL_WHITE_TEXT!);
    text.fitTo(this.parent!.width - 2 * lotteryNoteStyle.margin);
    this.removeAllChildren();
    // The node takes the text's size after scaling, which the centring and placing below rely on.
    this.setContentSize2(text.width * text.scaleX, text.height * text.scaleY);
    this.setAnchorPoint2();
    text.setAnchorPoint2();
    text.setPosition(this.width / 2, this.height / 2);
    this.addChild(text);
    this.setPositionRound(lotteryNoteStyle.place);
  }
}
