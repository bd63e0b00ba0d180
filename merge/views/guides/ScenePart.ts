import { type Node, type Point, Sprite } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getStillUnitImage } from '../units/getUnitImage';

interface ScenePlace extends Partial<Point> {
  scale?: number;
}

/** One thing in the picture of a guide's card. Its place counts from the middle of the picture. */
export interface ScenePart extends ScenePlace {
  draw: () => Node;
}

export const sprite = (frame: string, place?: ScenePlace): ScenePart => ({ ...place, draw: () => new Sprite(frame) });

/** One of the guides' own pictures. */
export const picture = (name: string, place?: ScenePlace) => sprite(`@guidewindow#frame#${name}`, place);

export const unit = (kind: UnitKind, place?: ScenePlace): ScenePart => ({
  ...place,
  draw: () => getStillUnitImage(kind),
});

/** A figure that stands still. */
export const figure = (json: string, movement: string, place?: ScenePlace): ScenePart => ({
  ...place,
  draw: () => {
    const spine = new Spine(json);
    spine.setIdle(movement);
    spine.clearTrack(0);
    return spine;
  },
});

/** The same thing several times. */
export const each = (places: ScenePlace[], part: (place: ScenePlace) => ScenePart): ScenePart[] => places.map(part);

/** What there is to win at the end of a ladder. */
export const prizes: ScenePart[] = [
  picture('yellow_light'),
  picture('ground', { y: -80, scale: 1.3 }),
  picture('prizes', { scale: 0.95 }),
];
