import { quarvel } from '../../quarvel';
import type { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import { getSceneSize } from '../../ui/scene/getSceneSize';

/** Largest change of the width that only scales a scene, such as a browser's toolbar appearing. */
const SMALL_CHANGE = 0.15;

/** True when the window no longer has the shape for which the scene was created. Updates the screen mode. */
export function isReshaped({ scene, replacing }: FixedWidthScene): boolean {
  const { wideMode } = quarvel;
  const { mode } = wideMode;
  wideMode.refresh();
  const stretch = getSceneSize().width / scene.width;
  return !replacing && (wideMode.mode !== mode || Math.abs(stretch - 1) > SMALL_CHANGE);
}
