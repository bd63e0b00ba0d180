import { Spine } from '../../../ui/spine/Spine';

/** Creates a closed gift box in one of the colours "pink", "blue" and "green". */
export function createGift(bundle: string, colour: string): Spine {
  const gift = new Spine(`@${bundle}#json#gift_json`);
  gift.setSkin(colour);
  gift.setIdle('animation');
  return gift;
}
