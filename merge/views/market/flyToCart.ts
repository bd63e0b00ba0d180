import { call, delay, type Node, sequence, show } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { collectAnimation } from '../../../framework/ui/effects/collectAnimation';
import type { UnitKind } from '../../model/UnitRecord';
import { createSparks } from '../units/createSparks';
import { getStillUnitImage } from '../units/getUnitImage';
import type { UnitsShopCart } from './UnitsShopCart';

interface Flight {
  /** Node on the tile from which the unit starts. */
  from: Node;
  cart: UnitsShopCart;
  /** Delay before the flight, in seconds. */
  wait: number;
}

const SCALE = 1.3;

/** Animates a bought unit from its tile into the cart. */
export function flyToCart(unit: UnitKind, { from, cart, wait }: Flight): void {
  const shop = quarvel.windows.currentWindow()!;
  const image = getStillUnitImage(unit);
  image.setScale(SCALE);
  from.put(image);
  image.replaceParentSamePlace(shop, { keepScale: true });
  image.zOrder = 10;
  image.visible = false;
  const fly = () => {
    const sparks = createSparks('collect');
    shop.addChild(sparks, image.zOrder - 1);
    sparks.followTarget(image);
    const land = () => {
      sparks.stop();
      cart.incAmount(image);
    };
    collectAnimation(image, cart.target, { parent: shop, targetEffect: true, finishRemove: false, callback: land });
  };
  image.runAction(sequence(delay(wait), show(), call(fly)));
}
