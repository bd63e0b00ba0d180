import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../../ui/spine/createPicture';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';

export const allDoneWindowStyle = styleTable('AllDoneWindow', {
  /** Above the text. */
  picture: { json: '@episode_coming_soon#json#spine_0_json', idle: 'animation' } as PictureStyle,
  margin: 20,
  text: { width: 660 },
  button: { width: 300, height: 100 },
});

/** Congratulates the player on finishing all buildings. Further levels can still be played. */
export class AllDoneWindow extends Window {
  protected override listBundles(): string[] {
    return ['episode_coming_soon'];
  }

  protected override onWindowLoaded(): void {
    const { picture, margin, text, button } = allDoneWindowStyle;
    const praise = createParagraph('messages:AllDoneWindow.text', FONTS.WINDOW_TEXT!, text);
    super.onWindowLoaded({
      sound: false,
      name: 'alldonewindow',
      title: 'messages:AllDoneWindow.title',
      content: new Layout([createPicture(picture), praise], { direction: TOP_TO_BOTTOM, margin }),
      button: { ...button, text: 'messages:Play', onPressed: () => this.play() },
    });
  }

  private play(): void {
    const { metha } = quarvel;
    this.close();
    metha.distract({ focus: 'PlayButton', action: (next) => metha.wantsToPlay(next) });
  }
}
