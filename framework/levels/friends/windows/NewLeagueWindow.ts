import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { SHARES } from '../../../social/SHARES';
import { ShareBonusButton } from '../../../social/views/ShareBonusButton';
import { Fireworks } from '../../../ui/effects/Fireworks';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import type { Level } from '../../episodes/Level';
import { type HeroChanges, HeroView } from '../../windows/parts/HeroView';

export const newLeagueWindowStyle = styleTable('NewLeagueWindow', {
  text: { width: 550 },
  button: { width: 280, height: 110 },
  minWidth: 720,
  minHeight: 500,
  /** Games with a hero show it beside the window. */
  hero: undefined as HeroChanges | undefined,
});

/** Congratulates the player on entering a league, after the level that led there. */
export class NewLeagueWindow extends Window {
  constructor(private readonly level?: Level) {
    super();
  }

  protected override listBundles(): string[] {
    return ['reward_icons', ...(newLeagueWindowStyle.hero ? ['hero'] : [])];
  }

  protected override onWindowLoaded(): void {
    const { text, button, minWidth, minHeight, hero } = newLeagueWindowStyle;
    const leagueId = quarvel.user.league;
    const leagueName = Messages.get(`League${leagueId}`);
    quarvel.eventLogger.logEvent('new_league');
    const content = createParagraph(
      'messages:NewLeagueWindow.text',
      FONTS.WINDOW_TEXT!,
      { width: text.width },
      { league: leagueName },
    );
    const toReplace = { leagueId, leagueName };
    const isRegular = this.level?.isRegular() ?? true;
    super.onWindowLoaded({
      name: 'newleaguewindow',
      title: 'messages:NewLeagueWindow.Title',
      content,
      minWidth,
      minHeight,
      button: { ...button, text: 'messages:OK', onPressed: () => this.close() },
      buttons: [isRegular ? ShareBonusButton.create({ shareBonus: SHARES.newLeague, toReplace }) : undefined],
      closeButton: false,
      share: { shareId: SHARES.newLeague.id, toReplace },
    });
    this.addChild(new Fireworks(), -1);
    if (hero) this.addChild(new HeroView(hero), 1);
  }
}
