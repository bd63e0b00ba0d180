import { forMode, Sprite } from '../../../../engine';
import { Spine } from '../../../ui/spine/Spine';
import { episodeViewStyle } from '../episodeViewStyle';
import { EpisodeView } from './EpisodeView';

/** The page after the last episode. It promises more, and shows the friends who have passed all levels. */
export class ComingSoonEpisodeView extends EpisodeView {
  protected override addTitle(): void {
    const { title, description, comingSoon } = episodeViewStyle;
    const raise = ({ x, y }: { x: number; y: number }) => ({ x, y: y + comingSoon.textOffset });
    this.addText(['messages:EpisodeView.ComingSoonTitle'], raise(forMode(title)));
    this.addText(['messages:EpisodeView.ComingSoonDescription'], raise(forMode(description)));
  }

  protected override onExternalLoad(): void {
    super.onExternalLoad();
    const { character } = episodeViewStyle.comingSoon;
    if (!character) return;
    const figure = 'json' in character ? new Spine(character.json) : new Sprite(character.image);
    if (figure instanceof Spine && 'json' in character) figure.setAnimation(0, character.animationName, true);
    figure.setPosition(character.x, character.y);
    if (character.scale) figure.setScale(character.scale);
    this.addChild(figure, 1);
  }
}
