import { type Node, type Point, Sprite } from '../../../engine';
import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { createBox } from '../../ui/layout/createBox';
import { Layout } from '../../ui/layout/Layout';
import { createParagraph } from '../../ui/text/createParagraph';
import { Window } from '../../ui/window/Window';
import { VictoryAnimationComponent } from './victory/VictoryAnimationComponent';

export const tutorialFinishWindowStyle = styleTable('TutorialFinishWindow', {
  width: 600,
  /** An image instead of the usual animation, with its offset from the middle. */
  character: undefined as (Point & { image: string }) | undefined,
  content: { margin: 20, padding: { x: 20, top: 20 } },
});

/** Congratulates the player on finishing the tutorial. */
export class TutorialFinishWindow extends Window {
  protected override listBundles(): string[] {
    return ['levelwindows'];
  }

  protected override onWindowLoaded(): void {
    const { width, content } = tutorialFinishWindowStyle;
    const gameTitle = Messages.get(quarvel.config.title ?? '');
    const text = createParagraph('messages:TutorialFinishWindow.text', FONTS.WINDOW_TEXT!, { width }, { gameTitle });
    super.onWindowLoaded({
      name: 'tutorialfinishwindow',
      title: 'messages:TutorialFinishWindow.title',
      content: new Layout([createFigure(), text], { direction: TOP_TO_BOTTOM, ...content }),
      button: { text: 'messages:OK', onPressed: () => this.close() },
      closeButton: false,
    });
  }
}

function createFigure(): Node {
  const { character } = tutorialFinishWindowStyle;
  if (!character) return new VictoryAnimationComponent();
  const image = new Sprite(character.image);
  const box = createBox(image);
  box.put(image, character);
  return box;
}
