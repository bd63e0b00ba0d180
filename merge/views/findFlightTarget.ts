import type { Node } from '../../engine';
import { styles } from '../../framework/core/styles/styles';

/** The counter at the top to which something flies, such as `CoinsItem`; nothing while it isn't on the screen. */
export function findFlightTarget(item: string): Node | undefined {
  return (styles.MenuBar as Record<string, { target?: Node } | undefined> | undefined)?.[item]?.target;
}

/** The icon at the side to which something flies. */
export function findSideIcon(name: 'orders' | 'battlepass'): Node | undefined {
  return (styles.SideBarIconView as Partial<Record<typeof name, Node>> | undefined)?.[name];
}
