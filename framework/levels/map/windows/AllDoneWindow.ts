import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';

const BUNDLE = 'episode_coming_soon';

export const allDoneWindowStyle = styleTable('AllDoneWindow', {
  margin: 20,
  /** Space for the button. */
  padding: { bottom: 130 },
  text: { width: 550 },
  button: { width: 300, height: 100 },
});

/** Congratulates the player on finishing all buildings. Further levels can still be played. */
export class AllDoneWindow extends Window {
  protected override listBundles(): string[] {
    return [BUNDLE];
  }

  protected override onWindowLoaded(): void {
    const { margin, padding, text, button } = allDoneWindowStyle;
    const nodes = [createParagraph('messages:AllDoneWindow.text', FONTS.WINDOW_TEXT!, text)];
    super.onWindowLoaded({
      sound: false,
      name: 'alldonewindow',
      title: 'messages:AllDoneWindow.title',
      content: new Layout([...createFigure(), ...nodes], { direction: TOP_TO_BOTTOM, margin, padding }),
      button: { ...button, text: 'messages:Play', onPressed: () => this.play() },
    });
  }

  private play(): void {
    const { metha } = quarvel;
    this.close();
    metha.distract({ focus: 'PlayButton', action: (next) => metha.wantsToPlay(next) });
  }
}

function createFigure(): Spine[] {
  const json = bundles[BUNDLE]?.jsons.spine_0_json;
  if (!json) return [];
  const figure = new Spine(json);
  figure.setAnimation(0, 'animation', true);
  return [figure];
}
