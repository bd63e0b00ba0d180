import { isUprightScreen } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../../ui/spine/createPicture';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import type { Episode } from '../Episode';

export const startEpisodeWindowStyle = styleTable('StartEpisodeWindow', {
  animation: {
    width: 300,
    height: 300,
    json: '@start_episode_window#json#hello_json',
    idle: 'animation',
  } as PictureStyle,
  /** A column on upright screens, else a row. */
  column: { margin: 20, padding: { x: 20, top: 40 }, textWidth: 560 },
  row: { margin: 40, padding: { x: 40, top: 40 }, textWidth: 400 },
  button: { width: 250, height: 100 },
});

/** Greets the player at the start of an episode, with the episode's own text. */
export class StartEpisodeWindow extends Window {
  constructor(private readonly episode: Episode) {
    super();
  }

  protected override listBundles(): string[] {
    return ['start_episode_window'];
  }

  protected override onWindowLoaded(): void {
    const { episodeNo } = this.episode;
    super.onWindowLoaded({
      name: 'startepisodewindow',
      title: `messages:StartEpisodeWindow.Title${episodeNo}`,
      content: () => this.createContent(),
      closeButton: false,
      button: { ...startEpisodeWindowStyle.button, text: 'messages:OK', onPressed: () => this.close() },
    });
  }

  private createContent(): Layout {
    const { animation, column, row } = startEpisodeWindowStyle;
    const isUpright = isUprightScreen();
    const { textWidth, ...arrangement } = isUpright ? column : row;
    const text = createParagraph(`messages:StartEpisodeWindow.Text${this.episode.episodeNo}`, FONTS.WINDOW_TEXT!, {
      width: textWidth,
    });
    return new Layout([createPicture(animation), text], {
      direction: isUpright ? TOP_TO_BOTTOM : HORIZONTAL,
      ...arrangement,
    });
  }
}
