import type { Node } from '../../../../engine';
import { animateCollect } from '../../../ui/effects/animateCollect';
import { bounce } from '../../../ui/effects/bounce';
import { flightTargets } from '../../../ui/effects/flightTargets';
import type { Gift } from '../requestTypes';

/** The icon shrinks to this fraction of its size on its way. */
const ARRIVAL_SCALE = 0.8;

/** Flies the icon of a present to its counter, and calls back when the counter may show it. */
export function flyGift(icon: Node | undefined, gift: Gift, done: () => void): void {
  const target = flightTargets['gold' in gift ? 'GoldItem' : 'LivesItem'];
  animateCollect(icon, { target, scale: icon && ARRIVAL_SCALE * icon.scaleX }, () => {
    if (target) bounce(target);
    done();
  });
}
