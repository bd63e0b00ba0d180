import { backOut, call, ease, type Node, scaleTo, sequence } from '../../../../engine';
import { noop } from '../../../core/noop';
import { quarvel } from '../../../quarvel';
import { runningContent } from '../../../ui/scene/SceneContent';
import { Spine } from '../../../ui/spine/Spine';

interface AppearOptions {
  target: Node;
  /** Scale at the end. */
  scale: number;
  /** True to keep the node afterwards. */
  keep?: boolean;
}

const START_SCALE = 2;
const CALLBACK_DELAY_SECONDS = 0.3;
const STARS_SECONDS = 1.3;

/** Drops the icon of a booster on the node that the booster changes. Calls back when the change can be shown. */
export function animateAppear(node: Node, { target, scale, keep = false }: AppearOptions, callback = noop): void {
  const scene = runningContent();
  if (!scene || !target.parent) {
    callback();
    return;
  }
  const place = scene.convertToNodeSpace(target.parent.convertToWorldSpace(target.getPosition()));
  if (node.parent) node.replaceParent(scene);
  else scene.addChild(node);
  node.zOrder = 10;
  node.setPosition(place.x, place.y);
  node.setScale(START_SCALE);
  node.runAfter(CALLBACK_DELAY_SECONDS, callback);
  const land = call(() => {
    quarvel.audio.playSound('@main#url#coins_effect');
    if (!keep) node.removeFromParent();
  });
  node.runAction(sequence(ease(scaleTo(0.5, scale), backOut), land));
  animateStars(node);
}

/** Scatters stars behind a node. */
export function animateStars(node: Node): void {
  const stars = new Spine('@boosters#json#stars_json');
  stars.setTimeScale(STARS_SECONDS);
  stars.setPosition(node.x, node.y);
  node.parent?.addChild(stars, node.zOrder - 1);
  stars.setCompleteListenerRemove();
  stars.setAnimation(0, 'animation');
}
