import { call, delay, type Node, Sprite, sequence } from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { SHARES } from '../../../social/SHARES';
import { ShareBonusButton } from '../../../social/views/ShareBonusButton';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture } from '../../../ui/spine/createPicture';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import type { Episode } from '../Episode';

export const finishEpisodeWindowStyle = styleTable('FinishEpisodeWindow', {
  content: { margin: 30, padding: { x: 30, top: 20 } },
  /** An animation file in place of the episode's image. */
  animation: undefined as string | undefined,
  image: { width: 620 },
  /** `bg` is a plate behind the text. */
  text: { width: 600, bg: undefined as { image: string; padding: number } | undefined },
  button: { width: 280, height: 110 },
  sound: { link: '@finish_episode_window#url#congratulate_sfx', delay: 0.1 },
});

const MOST_IMAGES = 10;

/** Congratulates the player on passing the last level of an episode, and offers to share it. */
export class FinishEpisodeWindow extends Window {
  private readonly episode: Episode;

  constructor({ episode }: { episode: Episode }) {
    super();
    this.episode = episode;
  }

  protected override listBundles(): string[] {
    const image = findProperBundle(this.episode);
    return ['finish_episode_window', ...(image ? [image] : [])];
  }

  protected override onWindowLoaded(): void {
    const { button, sound } = finishEpisodeWindowStyle;
    const { id: shareId } = SHARES.finishEpisode;
    const toReplace = { episodeTitle: this.episode.getBundle()?.title ?? Number(this.episode.episodeNo) + 1 };
    super.onWindowLoaded({
      sound: false,
      name: 'finishepisodewindow',
      title: 'messages:FinishEpisodeWindow.Title',
      content: this.createContent(),
      button: { ...button, text: 'messages:OK', onPressed: () => this.close() },
      buttons: [ShareBonusButton.create({ shareBonus: SHARES.finishEpisode, toReplace })],
      share: { shareId, toReplace },
    });
    const play = call(() => {
      if (this.visible) quarvel.audio.playSound(sound.link);
    });
    this.runAction(sequence(delay(sound.delay), play));
  }

  private createContent(): Layout {
    const { text: style, content } = finishEpisodeWindowStyle;
    const common = 'messages:FinishEpisodeWindow.Text';
    const own = `${common}${this.episode.episodeNo}`;
    const text = createParagraph(Messages.has(own) ? own : common, FONTS.WINDOW_TEXT!, { width: style.width });
    return new Layout([this.createImage(), style.bg ? addPlate(text, style.bg) : text], {
      direction: TOP_TO_BOTTOM,
      ...content,
    });
  }

  private createImage(): Node | undefined {
    const { animation, image } = finishEpisodeWindowStyle;
    if (animation) return createPicture({ json: animation, idle: 'animation' });
    const bundle = findProperBundle(this.episode);
    if (!bundle) return undefined;
    const sprite = new Sprite(`@${bundle}#url#episode_finish_image`);
    sprite.setScale(image.width / sprite.width);
    return sprite;
  }
}

function addPlate(text: Node, { image, padding }: { image: string; padding: number }): Node {
  const plate = createPlate(image, { width: text.width + 2 * padding, height: text.height + 2 * padding });
  plate.put(text);
  return plate;
}

/** Returns the bundle of an episode's image. The images repeat; those in the player's language are preferred. */
export function findProperBundle({ episodeNo }: Episode): string | undefined {
  if (finishEpisodeWindowStyle.animation) return undefined;
  const images: string[] = [];
  while (images.length < MOST_IMAGES) {
    const name = `finish_episode_${images.length}`;
    const found = [`${name}_${quarvel.settings.language}`, name].find((candidate) => bundles[candidate]);
    if (!found) break;
    images.push(found);
  }
  return images[Number(episodeNo) % images.length];
}
