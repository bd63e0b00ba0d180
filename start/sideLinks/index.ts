import { FBLike } from './FBLike';
import { NativeLinks } from './NativeLinks';

/** Fills the margins beside the game on a wide page. */
export function fillMargins(): void {
  FBLike.createLikeButtons();
  NativeLinks.createLinks();
}
