import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';

/** Returns the image of a piece of clothing by its stage from 1. A season can have its own clothes. */
export function findStageIcon(stage: number): string {
  const name = `#frame#stage${stage}_icon`;
  const seasonal = `@${quarvel.skins.getBundle()}${name}`;
  return isLinkLoaded(seasonal) ? seasonal : `@wardrobe_window${name}`;
}
