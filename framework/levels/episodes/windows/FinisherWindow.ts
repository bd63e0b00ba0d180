import { type Node, Sprite } from '../../../../engine';
import { bySource } from '../../../core/platform/bySource';
import { openLink } from '../../../core/platform/openLink';
import { appStores, findSource } from '../../../core/platform/sources';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { Fireworks } from '../../../ui/effects/Fireworks';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { onClick } from '../../../ui/pointer';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';

export const finisherWindowStyle = styleTable('FinisherWindow', {
  content: { margin: 30, padding: { x: 30, top: 30 } },
  text: { width: 600 },
  badges: { margin: 20 },
});

const MOST_BADGES = 2;

/** Congratulates the player on passing all episodes, and links to the stores where updates will appear. */
export class FinisherWindow extends Window {
  protected override listBundles(): string[] {
    return ['store_links', 'finish_episode_window'];
  }

  protected override onWindowLoaded(): void {
    const page = bySource(quarvel.config.helpURL ?? {});
    const follow = () => {
      openLink(page);
      this.close();
    };
    super.onWindowLoaded({
      sound: false,
      name: 'finisherwindow',
      title: 'messages:FinisherWindow.title',
      content: this.createContent(Boolean(page)),
      button: page
        ? { text: 'messages:FinisherWindow.Button.text', onPressed: follow }
        : { text: 'messages:OK', onPressed: () => this.close() },
    });
    this.addChild(new Fireworks(), -1);
    quarvel.audio.playSound('@finish_episode_window#url#congratulate_sfx');
  }

  private createContent(hasPage: boolean): Layout {
    const { isNative, source } = quarvel.config;
    const hasOwnStore = isNative || findSource().ownUpdates;
    const badges = (hasOwnStore ? [source] : appStores).map(createBadge).filter((badge) => badge !== undefined);
    const row = badges.length > 0 ? new Layout(badges.slice(0, MOST_BADGES), finisherWindowStyle.badges) : undefined;
    const rows = hasOwnStore
      ? [row, createText('AllAndStoreText')]
      : [row && createText('StoreText'), row, createText('AllPassedText')];
    return new Layout([hasPage ? createText('GroupText') : undefined, ...rows], {
      direction: TOP_TO_BOTTOM,
      ...finisherWindowStyle.content,
    });
  }
}

function createText(key: string): Node {
  return createParagraph(`messages:FinisherWindow.${key}`, FONTS.WINDOW_TEXT!, {
    width: finisherWindowStyle.text.width,
  });
}

/** Creates a link to the game in a store, if the game is available there. */
function createBadge(store: string): Node | undefined {
  const address = quarvel.config.sections?.[store]?.url;
  if (!address || !bundles.store_links?.urls[`${store}_png`]) return undefined;
  const badge = new Sprite(`@store_links#url#${store}_png`);
  onClick(badge, () => openLink(address));
  return badge;
}
