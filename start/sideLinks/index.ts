import { FBLike } from './FBLike';
import { NativeLinks } from './NativeLinks';

/** Fills the margins that a wide page leaves beside the game. */
export function fillMargins(): void {
  FBLike.createLikeButtons();
  NativeLinks.createLinks();
}
