import { FONTS } from '../../../core/styles/FONTS';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import { HeroFigure } from './HeroFigure';
import { wardrobeStyle as style } from './seasonStyles';

/** Shows the hero in new clothes. */
export class WardrobeReceiveWindow extends Window {
  protected override listBundles(): string[] {
    return ['wardrobe_window', 'hero'];
  }

  protected override onWindowLoaded(): void {
    const { width, height } = style.button;
    const { hero: size, pause } = style.receive;
    super.onWindowLoaded({
      name: 'wardrobereceivewindow',
      sound: '@main#url#reward_window_effect',
      content: () => {
        const hero = new HeroFigure(size);
        const jump = () => hero.runAfter(hero.jump() + pause, jump);
        hero.runAsync(jump);
        const text = createParagraph('messages:WardrobeRecieveText', FONTS.WINDOW_TEXT!, { width: style.textWidth });
        return new Layout([text, hero], {
          direction: TOP_TO_BOTTOM,
          margin: style.margin,
        });
      },
      button: { width, height, text: 'messages:OK' },
      closeButton: false,
    });
  }
}
