import type { Coordinate, Node } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { Spine } from '../spine/Spine';
import { createSprite } from '../sprites/createSprite';

/** Something that a season hangs on a view: a picture, or a figure that moves for ever. */
export interface Decor {
  image?: string;
  json?: string;
  animation?: string;
  scale?: number | { x: number; y: number };
  zOrder?: number;
  x: Coordinate;
  y: Coordinate;
}

/** Lists of decorations by name. */
export const sceneDecorsStyle = styleTable('SceneDecors', {} as Record<string, Decor[]>);

export const SceneDecors = {
  /** Hangs the decorations on a node and answers them; nothing where there is no list. */
  add(node: Node, list: readonly Decor[] | undefined): Node[] | undefined {
    return list?.map((decor) => createDecor(node, decor));
  },
};

function createDecor(node: Node, { json, animation, image, scale = 1, zOrder, x, y }: Decor): Node {
  const decor = json ? new Spine(json) : createSprite(image);
  if (decor instanceof Spine && animation) decor.setIdle(animation);
  if (typeof scale === 'number') decor.setScale(scale);
  else decor.setScale(scale.x, scale.y);
  node.addChild(decor, zOrder);
  decor.setPositionRound(x, y);
  return decor;
}
