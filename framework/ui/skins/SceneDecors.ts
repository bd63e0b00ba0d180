import type { Node, Placement } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { createPicture } from '../spine/createPicture';

/** An image or a looping animation, with its position on the decorated node. */
export type Decor = Placement &
  ({ image: string } | { json: string; animation: string }) & {
    scale?: number | { x: number; y: number };
    zOrder?: number;
  };

/** Decorations of scene parts, by the names that the skins use. */
export const sceneDecors = styleTable('SceneDecors', {} as Record<string, readonly Decor[]>);

export const SceneDecors = {
  /** Adds the decorations to a node and returns them. Does nothing without decorations. */
  add: (node: Node, decors?: readonly Decor[]): Node[] | undefined => decors && SceneDecors.createDecors(node, decors),

  createDecors: (node: Node, decors: readonly Decor[]): Node[] =>
    decors.flatMap((decor) => {
      const { x, y, scale, zOrder } = decor;
      const sprite = createPicture(
        'json' in decor ? { json: decor.json, idle: decor.animation } : { image: decor.image },
      );
      if (!sprite) return [];
      node.addChild(sprite, zOrder);
      if (typeof scale === 'object') {
        sprite.scaleX = scale.x;
        sprite.scaleY = scale.y;
      } else if (scale) sprite.setScale(scale);
      sprite.setPositionRound({ x, y });
      return sprite;
    }),
};
