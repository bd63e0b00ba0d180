import type { Node } from '../../engine';
import { styles } from '../core/styles/styles';

/**
 * Returns the counter at the top that a reward flies to, such as `CoinsItem`; undefined while it isn't on the screen.
 */
export function findFlightTarget(item: string): Node | undefined {
  return (styles.MenuBar as Record<string, { target?: Node } | undefined> | undefined)?.[item]?.target;
}

/** Returns the place of the gold that the running level has earned. */
export function findLevelGold(): Node | undefined {
  return (styles.RewardElementView as { rewardGoldViewTarget?: Node } | undefined)?.rewardGoldViewTarget;
}

/** Returns the side bar icon that a reward flies to. */
export function findSideIcon(name: 'orders' | 'battlepass'): Node | undefined {
  return (styles.SideBarIconView as Partial<Record<typeof name, Node>> | undefined)?.[name];
}
