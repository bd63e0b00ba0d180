import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';

export const dailyLevelWindowStyle = styleTable('DailyLevelWindow', {
  /** `bottom` leaves space for the button. */
  content: { margin: 30, padding: { x: 30, top: 30, bottom: 140 } },
  text: { width: 540 },
  button: { width: 200, height: 100 },
  /** An animation file above the text, and the bundles that hold it. */
  hero: undefined as string | undefined,
  bundles: [] as readonly string[],
});

/** Shows the prizes of the level of the day before it starts. */
export class DailyLevelWindow extends Window {
  protected override listBundles(): string[] {
    return [...dailyLevelWindowStyle.bundles];
  }

  protected override onWindowLoaded(): void {
    const { content, text: style, button, hero } = dailyLevelWindowStyle;
    const text = createParagraph('messages:DailyLevelWindow.text', FONTS.WINDOW_TEXT!, { width: style.width });
    const figure = hero ? new Spine(hero) : undefined;
    figure?.setIdle('animation');
    super.onWindowLoaded({
      sound: false,
      name: 'dailylevelwindow',
      title: 'messages:DailyLevelWindow.title',
      content: new Layout([figure, text], { direction: TOP_TO_BOTTOM, ...content }),
      button: { ...button, text: 'messages:Play', onPressed: () => this.close() },
    });
  }
}
