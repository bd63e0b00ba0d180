import { Node, Sprite } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { popIn } from '../../../ui/effects/popIn';
import { Layout } from '../../../ui/layout/Layout';

const MOST_STARS = 3;

export const starsComponentStyle = styleTable('StarsComponent', {
  star: '@levelwindows#frame#levelstart_star_png',
  emptyStar: '@levelwindows#frame#levelstart_star_empty_png',
  margin: 12,
  /** Height of the middle star above the others. */
  middleY: 24,
  /** Seconds between two stars. */
  intervalSeconds: 0.7,
  popSeconds: 0.3,
  /** Each star has its own. */
  sounds: [1, 2, 3].map((star) => `@levelwindows#url#star_${star}_effect`),
});

interface StarsOptions {
  stars: number;
  /** True in the victory window, which has its own sound. */
  victory?: boolean;
}

/** Shows the stars of a level. Earned ones appear one after the other. */
export class StarsComponent extends Node {
  constructor({ stars, victory = false }: StarsOptions) {
    super();
    const { emptyStar, margin, middleY } = starsComponentStyle;
    const places = Array.from({ length: MOST_STARS }, () => new Sprite(emptyStar));
    const row = new Layout(places, { margin });
    places[1]!.y += middleY;
    this.setContentSize2(row.width, row.height + middleY);
    this.setAnchorPoint2();
    row.setPosition(this.width / 2, row.height / 2);
    this.addChild(row);
    for (const [index, place] of places.slice(0, stars).entries()) addStar(place, { index, isSilent: victory });
  }
}

function addStar(place: Node, { index, isSilent }: { index: number; isSilent: boolean }): void {
  const { star, intervalSeconds, popSeconds, sounds } = starsComponentStyle;
  const sprite = new Sprite(star);
  sprite.setPosition(place.width / 2, place.height / 2);
  const onStart = () => {
    if (!isSilent) quarvel.audio.playSound(sounds[index]!);
  };
  popIn(sprite, { delay: intervalSeconds * (index + 1), duration: popSeconds, onStart });
  place.addChild(sprite);
}
