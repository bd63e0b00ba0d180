import { type ByMode, type Node, type Point, Sprite } from '../../../../engine';
import { Spine } from '../../../ui/spine/Spine';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';
import { EpisodeView } from './EpisodeView';

/** The page after the last episode. It promises more, and shows the friends who have passed all levels. */
export class ComingSoonEpisodeView extends EpisodeView {
  constructor(episode: HoseEpisode) {
    super(episode);
    this.zOrder = 1;
  }

  protected override addTexts(): void {
    this.addTitle('messages:EpisodeView.ComingSoonTitle');
    this.addDescription('messages:EpisodeView.ComingSoonDescription');
  }

  protected override placeText(place: ByMode<Point>): Point {
    const { x, y } = super.placeText(place);
    return { x, y: y + (episodeViewStyle.comingSoon.textOffset ?? 0) };
  }

  protected override customize(): void {
    const { character } = episodeViewStyle.comingSoon;
    if (!character) return;
    const { x, y, scale = 1 } = character;
    const figure = 'json' in character ? createFigure(character) : new Sprite(character.image);
    figure.setPosition(x, y);
    figure.setScale(scale);
    this.addChild(figure, 1);
  }
}

function createFigure({ json, animationName }: { json: string; animationName: string }): Node {
  const figure = new Spine(json);
  figure.setAnimation(0, animationName, true);
  return figure;
}
