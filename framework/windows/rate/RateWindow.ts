import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createParagraph } from '../../ui/text/createParagraph';
import { toCapitals } from '../../ui/text/toCapitals';
import { Window } from '../../ui/window/Window';
import { followRating } from './followRating';
import { RateStars } from './RateStars';

export const rateWindowStyle = styleTable('RateWindow', {
  width: 650,
  margin: 40,
  padding: { x: 15, top: 50 },
  starImage: '@ratewindow#frame#ratewindow_on',
});

/** Asks once for a rating. After the best one, it opens the app store; after others, a feedback page. */
export class RateWindow extends Window {
  stars?: RateStars;

  protected override listBundles(): string[] {
    return ['ratewindow', 'finger'];
  }

  protected override onWindowLoaded(): void {
    const { width, margin, padding, starImage } = rateWindowStyle;
    const { config, eventLogger } = quarvel;
    eventLogger.logEvent('rate_window');
    this.stars = new RateStars(starImage, (rating) => {
      followRating(rating);
      this.close();
    });
    const gameTitle = `messages:${config.title}`;
    const text = createParagraph('messages:RateWindow.text', FONTS.WINDOW_TEXT!, { width }, { gameTitle });
    super.onWindowLoaded({
      name: 'ratewindow',
      title: 'messages:RateWindow.title',
      content: new Layout([text, this.stars], { direction: TOP_TO_BOTTOM, margin, padding }),
      button: { text: toCapitals(Messages.get('Later')) },
    });
  }

  /** Saves that the player was asked. The question isn't repeated, even without an answer. */
  override stop(): void {
    DataLoader.save(DataLoaderTypes.RATED, true, { raw: true });
    this.stars?.removeFingerTip();
    super.stop();
  }
}
