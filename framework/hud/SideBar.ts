import { throwAsync } from '../core/errors/throwAsync';
import { noop } from '../core/noop';
import { accumulate } from '../core/time/accumulate';
import { ActionPlayer } from '../flow/ActionPlayer';
import { quarvel } from '../quarvel';
import type { SideBarIcon } from './SideBarIcon';

/** Duration of the icons' entrance in milliseconds. */
const SLIDING_TIME = 1100;

/** The icons at the sides of the main scene. Features call `resetByClassName` after a change. */
export class SideBar {
  /** Places of the icons, in the order in which they are filled. */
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

  /** Called when icons have been added, removed or moved. */
  onChangeIcons: () => void = noop;
  /** Points at an icon. Returns false when it isn't visible. */
  onForceIcon: (icon: SideBarIcon) => boolean = () => false;
  /** The visible icons, in the order of the slots. */
  icons: readonly SideBarIcon[] = [];
  private readonly changed = new Set<string>();

  constructor(private readonly defaultIcons: readonly SideBarIcon[]) {}

  /** Adds an icon behind those of the same priority. */
  addIcon(icon: SideBarIcon): void {
    const { icons } = this;
    if (icons.length >= SideBar.SLOTS.length) {
      throwAsync(
        `No vacant slot exists! icons - ${icons.map(({ config }) => config.mission?.entry.name ?? config.name).join(', ')}`,
      );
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

  getIconsByClassName(name: string): SideBarIcon[] {
    return this.icons.filter(({ config }) => config.name === name);
  }

  /** Returns the icons that announce a feature before the player can use it. */
  getLockedIcons(): SideBarIcon[] {
    return this.defaultIcons.filter(({ config }) => config.isTeaser);
  }

  findMissionIcon(type: number): SideBarIcon | undefined {
    return this.icons.find(({ config }) => config.mission?.type === type);
  }

  /** Updates all icons, and adds or removes them by their availability. */
  refreshAllIcons(): void {
    for (const icon of this.defaultIcons) {
      icon.resetState();
      if (!icon.available) this.removeIcon(icon);
      else if (!this.icons.includes(icon)) this.addIcon(icon);
    }
    for (const icon of this.icons) if (!this.defaultIcons.includes(icon)) icon.resetState();
  }

  /**
   * Updates an icon after a change of its feature. Several changes are combined, and the update is asynchronous,
   * because the game may still be under construction. Whether the icon exists at all changes only at the next refresh.
   */
  resetByClassName(name: string): void {
    this.changed.add(name);
    this.resetChanged();
  }

  /** Returns the icons with a gain that the player hasn't seen. */
  getIconsWithProgress(): SideBarIcon[] {
    return this.icons.filter(({ progress }) => progress > 0);
  }

  /** Shows the gain of the first of these icons. The others keep theirs for later. */
  showProgress(): void {
    this.getIconsWithProgress()[0]?.showProgress();
  }

  /** Returns the first unlocked icon whose hint hasn't been shown. */
  findIconWithForce(): SideBarIcon | undefined {
    const { forces } = quarvel;
    return this.icons.find(({ config: { force }, state }) => force && !state.locked && forces.isDue(force));
  }

  showAnyForce(): void {
    const icon = this.findIconWithForce();
    if (!icon) return;
    const point = quarvel.forces.createStep(icon.config.force!, () => this.onForceIcon(icon));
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
