import { type Node, type Point, Sprite } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getStillUnitImage } from '../units/getUnitImage';

interface ScenePlace extends Partial<Point> {
  scale?: number;
  /** Degrees clockwise. */
  rotation?: number;
}

/** One part of a card's illustration. Its position is relative to the middle of the illustration. */
export interface ScenePart extends ScenePlace {
  draw: () => Node;
}

export const sprite = (frame: string, place?: ScenePlace): ScenePart => ({ ...place, draw: () => new Sprite(frame) });

/** A sprite from the guides' own bundle. */
export const image = (name: string, place?: ScenePlace) => sprite(`@guidewindow#frame#${name}`, place);

export const unit = (kind: UnitKind, place?: ScenePlace): ScenePart => ({
  ...place,
  draw: () => getStillUnitImage(kind),
});

/** A skeleton, frozen in the first frame of an animation. */
export const figure = (json: string, animation: string, place?: ScenePlace): ScenePart => ({
  ...place,
  draw: () => {
    const spine = new Spine(json);
    spine.setIdle(animation);
    spine.clearTrack(0);
    return spine;
  },
});

/** Repeats a part at several positions. */
export const each = (places: ScenePlace[], part: (place: ScenePlace) => ScenePart): ScenePart[] => places.map(part);

/** The illustration of a battle pass's prizes. */
export const prizes: ScenePart[] = [
  image('yellow_light'),
  image('ground', { y: -80, scale: 1.3 }),
  image('prizes', { scale: 0.95 }),
];
