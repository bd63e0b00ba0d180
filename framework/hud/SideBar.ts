import { throwAsync } from '../core/errors/throwAsync';
import { noop } from '../core/noop';
import { accumulate } from '../core/time/accumulate';
import { ActionPlayer } from '../flow/ActionPlayer';
import type { Step } from '../flow/Metha';
import { quarvel } from '../quarvel';
import type { SideBarIcon } from './SideBarIcon';

/** Milliseconds in which the icons slide into sight. */
const SLIDING_TIME = 1100;

/** The icons at the sides of the main scene. Features tell it when something about them has changed. */
export class SideBar {
  /** Where the icons stand, first come first served. */
  static readonly SLOTS = (
    [
      [0, 'left'],
      [1, 'left'],
      [2, 'left'],
      [0, 'right'],
      [1, 'right'],
      [2, 'right'],
      [3, 'left'],
      [3, 'right'],
      [4, 'left'],
      [4, 'right'],
    ] as const
  ).map(([row, side]) => ({ row, side }));

  /** Icons have come, gone or moved up. */
  onChangeIcons: () => void = noop;
  /** Points at an icon; answers whether the player sees it. */
  onForceIcon: (icon: SideBarIcon) => boolean = () => false;
  /** In the order of the slots. */
  icons: readonly SideBarIcon[] = [];
  private readonly changed = new Set<string>();

  constructor(private readonly defaultIcons: readonly SideBarIcon[]) {}

  /** Icons of the same priority stay in the order in which they came. */
  addIcon(icon: SideBarIcon): void {
    const { icons } = this;
    if (icons.length >= SideBar.SLOTS.length) {
      throwAsync(`No vacant slot exists! icons - ${icons.map(({ config }) => config.name).join(', ')}`);
      return;
    }
    const place = icons.findLastIndex(({ priority }) => priority >= icon.priority) + 1;
    this.icons = [...icons.slice(0, place), icon, ...icons.slice(place)];
    this.onChangeIcons();
  }

  removeIcon(icon: SideBarIcon): void {
    if (!this.icons.includes(icon)) return;
    this.icons = this.icons.filter((other) => other !== icon);
    this.onChangeIcons();
  }

  findMissionIcon(type: number): SideBarIcon | undefined {
    return this.icons.find(({ config }) => config.mission?.type === type);
  }

  /** Looks which features are there now. */
  refreshAllIcons(): void {
    for (const icon of this.defaultIcons) {
      icon.resetState();
      if (!icon.available) this.removeIcon(icon);
      else if (!this.icons.includes(icon)) this.addIcon(icon);
    }
    for (const icon of this.icons) if (!this.defaultIcons.includes(icon)) icon.resetState();
  }

  /**
   * Something about a feature has changed. Its icon looks at it a moment later, once for many changes, and never while
   * a game is still being made. Whether the icon is there at all shows at the next refresh.
   */
  resetByClassName(name: string): void {
    this.changed.add(name);
    this.resetChanged();
  }

  /** Those that have gained something since the player was last shown. */
  getIconsWithProgress(): SideBarIcon[] {
    return this.icons.filter(({ progress }) => progress > 0);
  }

  /** One at a time: the others keep theirs. */
  showProgress(): void {
    this.getIconsWithProgress()[0]?.showProgress();
  }

  /** The first open icon that the player has yet to be shown. */
  findIconWithForce(): SideBarIcon | undefined {
    const { forces } = quarvel;
    return this.icons.find(({ config: { force }, state }) => force && !state.locked && !forces.isShown(force.id));
  }

  showAnyForce(): void {
    const icon = this.findIconWithForce();
    if (!icon) return;
    const point: Step = (next) => {
      if (this.onForceIcon(icon)) quarvel.forces.onceForceClosed = next;
      else next();
    };
    quarvel.metha.display({
      focus: 'sidebarIconForce',
      control: 'sidebar',
      actions: [ActionPlayer.delay(SLIDING_TIME), point],
    });
  }

  private readonly resetChanged = accumulate(0, () => {
    const changed = this.icons.filter(({ config }) => this.changed.has(config.name));
    this.changed.clear();
    for (const icon of changed) icon.resetState();
  });
}
