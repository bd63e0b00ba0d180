import { director } from '../../../engine';
import { SIZES } from '../../core/styles/SIZES';
import { runningContent, SceneContent } from './SceneContent';

/** Returns the height of the empty band below the scene's content on narrow screens, in units of the content. */
export function getSceneOffsetY(content = runningContent()): number {
  const scale = content instanceof SceneContent ? content.resizeScale : 1;
  return (director.size.height - SIZES.SCENE_HEIGHT * scale) / 2 / scale;
}
