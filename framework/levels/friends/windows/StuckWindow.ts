import type { Node } from '../../../../engine';
import { humanReadableNumber } from '../../../core/humanReadableNumber';
import { FONTS } from '../../../core/styles/FONTS';
import { levels } from '../../../levelsNamespace';
import { ALIGN_END, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Avatar } from '../../../ui/widgets/Avatar';
import { Window } from '../../../ui/window/Window';
import type { StuckFriend } from '../../Progress';

const FRIEND_WIDTH = 200;
const TEXT_WIDTH = 640;

/** Offers to send gold to friends who haven't passed a level for days. */
export class StuckWindow extends Window {
  constructor(private readonly friends: readonly StuckFriend[]) {
    super();
  }

  protected override onWindowLoaded(): void {
    const text = createText('messages:StuckWindow.text', TEXT_WIDTH);
    const row = new Layout(this.friends.map(createStuckPlayer), { margin: 15, align: ALIGN_END });
    super.onWindowLoaded({
      name: 'stuckwindow',
      title: 'messages:StuckWindow.title',
      content: new Layout([row, text], { direction: TOP_TO_BOTTOM, margin: 30, padding: { bottom: 110 } }),
      button: { text: 'messages:StuckWindow.button.text', onPressed: () => this.sendHelp() },
    });
  }

  private sendHelp(): void {
    levels.progress.sendStuckFriendsHelp(this.friends, () => {
      if (!this.closed) this.close();
    });
  }
}

function createStuckPlayer(friend: StuckFriend): Node {
  const level = humanReadableNumber(friend.episode, friend.level);
  const text = createText('messages:StuckWindow.player.text', FRIEND_WIDTH, { level });
  return new Layout([new Avatar(friend), text], { direction: TOP_TO_BOTTOM, margin: 10 });
}

function createText(key: string, width: number, parameters?: { level: number }): Node {
  return createParagraph(key, FONTS.WINDOW_SMALL_TEXT!, { width }, parameters);
}
