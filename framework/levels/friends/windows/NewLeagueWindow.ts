import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { Window } from '../../../ui/window/Window';

const TEXT_WIDTH = 550;

/** Congratulates the player on entering a league. */
export class NewLeagueWindow extends Window {
  protected override onWindowLoaded(): void {
    const league = Messages.get(`League${quarvel.user.league}`);
    quarvel.eventLogger.logEvent('new_league');
    const content = generateOnlyText('messages:NewLeagueWindow.text', FONTS.WINDOW_TEXT!, { league });
    content.setDimensions(TEXT_WIDTH);
    content.setHorizontalAlignment('center');
    super.onWindowLoaded({
      name: 'newleaguewindow',
      title: 'messages:NewLeagueWindow.Title',
      content,
      // Above the button.
      contentOffsetY: 60,
      minHeight: 500,
      button: { text: 'messages:OK', onPressed: () => this.close() },
      closeButton: false,
    });
    quarvel.audio.playSound('@main#url#window_effect');
  }
}
