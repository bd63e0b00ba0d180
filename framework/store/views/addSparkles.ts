import { call, delay, type Node, sequence } from '../../../engine';
import { Spine } from '../../ui/spine/Spine';

/** Adds sparkles to a product's image. They start after a random delay, so that tiles don't sparkle together. */
export function addSparkles(image: Node): void {
  const sparkles = new Spine('@tile_shop#json#shop_sparkles_json');
  image.put(sparkles);
  const begin = call(() => sparkles.setIdle('animation'));
  image.runAction(sequence(delay(Math.random()), begin));
}
