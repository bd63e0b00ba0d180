import type { Node } from '../../../../engine';
import { findFlightTarget } from '../../../hud/findFlightTarget';
import { collectAnimation } from '../../../ui/effects/collectAnimation';
import type { Gift } from '../requestTypes';

/** Flies the icon of a present to its counter, and calls back when the counter may show it. */
export function flyGift(icon: Node | undefined, gift: Gift, done: () => void): void {
  const target = findFlightTarget('gold' in gift ? 'GoldItem' : 'LivesItem');
  const sound = '@main#url#collect_coins_effect';
  if (icon?.running && target) collectAnimation(icon, target, { targetEffect: true, sound, callback: done });
  else done();
}
