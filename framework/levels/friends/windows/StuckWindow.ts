/*
 * Builds a window with a row of friends, each an avatar above the level where they are stuck, and
 * a button that sends them all help. Loading comes first: the window's bundles, then the avatars,
 * and then the content is laid out from the same list of friends. The picture between the row and
 * the text comes from the style table and may be absent.
 */
import type { Node } from '../../../../engine';
import { humanReadableNumber } from '../../../core/humanReadableNumber';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { waitNoMore } from '../../../core/time/waitNoMore';
import { levels } from '../../../levelsNamespace';
import { ALIGN_END, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, listPictureBundles, type PictureStyle } from '../../../ui/spine/createPicture';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Avatar } from '../../../ui/widgets/Avatar';
import { Window } from '../../../ui/window/Window';
import type { StuckFriend } from '../../Progress';

export const stuckWindowStyle = styleTable('StuckWindow', {
  /** An animation or image above the text. */
  picture: undefined as PictureStyle | undefined,
});

const FRIEND_WIDTH = 200;
const TEXT_WIDTH = 640;
/** Longest wait for the friends' images. */
const LONGEST_PRELOAD_MS = 5000;

/** Offers to send gold to friends who haven't passed a level for days. */
export class StuckWindow extends Window {
  constructor(private readonly friends: readonly StuckFriend[]) {
    super();
  }

  /**
   * Names the bundles of the optional picture too, because `onWindowLoaded` creates it without any
   * loading of its own.
   */
  protected override listBundles(): string[] {
    return ['stuck_window', ...listPictureBundles(stuckWindowStyle.picture)];
  }

  /**
   * The avatars are requested only after the bundles have loaded. `onFailure` goes to the bundle
   * load alone, so slow avatars delay the window by at most 5000 ms and don't count as a failed
   * load.
   */
  protected override load(onSuccess: () => void, onFailure: () => void): void {
    super.load(() => {
      Avatar.preload(this.friends).then(waitNoMore(LONGEST_PRELOAD_MS, onSuccess));
    }, onFailure);
  }

  protected override onWindowLoaded(): void {
    const { picture } = stuckWindowStyle;
    const text = createText('messages:StuckWindow.text', TEXT_WIDTH);
    const row = new Layout(this.friends.map(createStuckPlayer), { margin: 15, align: ALIGN_END });
    super.onWindowLoaded({
      name: 'stuckwindow',
      title: 'messages:StuckWindow.title',
      content: new Layout([row, picture && createPicture(picture), text], {
        direction: TOP_TO_BOTTOM,
        margin: 30,
      }),
      button: { text: 'messages:StuckWindow.button.text', onPressed: () => this.sendHelp() },
    });
  }

  /**
   * The window closes in the callback of the request, not at the press of the button.
   * `closeIfOpen` allows for a window that has been closed in the meantime.
   */
  private sendHelp(): void {
    levels.progress.sendStuckFriendsHelp(this.friends, () => this.closeIfOpen());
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
