import { Node } from '../../engine';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { Spine } from '../ui/spine/Spine';
import { createParagraph } from '../ui/text/createParagraph';
import { Window } from '../ui/window/Window';

export const noConnectionWindowStyle = styleTable('NoConnectionWindow', {
  textWidth: 660,
  animation: { width: 400, height: 400 },
  /** Distance between the text and the image. */
  margin: 30,
  padding: { top: 30 },
});

/** Reports that the network isn't available. */
export class NoConnectionWindow extends Window {
  protected override onWindowLoaded(): void {
    const { textWidth, margin, padding } = noConnectionWindowStyle;
    const text = createParagraph('messages:RestartWindow.AnErrorOccured', FONTS.WINDOW_SMALL_TEXT!, {
      width: textWidth,
    });
    super.onWindowLoaded({
      name: 'noconnectionwindow',
      title: 'messages:NoConnectionWindow.title',
      content: new Layout([text, this.createPicture()], { direction: TOP_TO_BOTTOM, margin, padding }),
      button: { text: 'messages:OK' },
    });
  }

  private createPicture(): Node {
    const { width, height } = noConnectionWindowStyle.animation;
    const box = new Node();
    box.setContentSize2(width, height);
    box.setAnchorPoint2();
    const animation = new Spine('@main#json#no_connection_json');
    animation.setAnimation(0, 'animation', true);
    animation.setPosition(width / 2, height / 2);
    box.addChild(animation);
    return box;
  }
}
