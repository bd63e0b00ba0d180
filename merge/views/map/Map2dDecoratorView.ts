import { Sprite } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import type { DecoratorRecord } from '../../model/Map2d';

/** A decoration of the island, such as a flower or a boat. */
export class Map2dDecoratorView extends Sprite {
  constructor(readonly decorator: DecoratorRecord) {
    super(`@map_decorators#frame#${decorator.code}`);
    const { dx = 0, dy = 0, rotation = 0, scale = 1 } = decorator;
    this.setPosition(dx * quarvel.resolutionScale, dy * quarvel.resolutionScale);
    this.rotation = rotation;
    this.setScale(scale);
    this.baseScale = scale;
  }
}
