import { isUprightScreen, Node, type Size } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import { Tabs } from '../../../framework/ui/widgets/Tabs';
import { Window } from '../../../framework/ui/window/Window';
import { getFrameHeight } from '../../../framework/ui/window/windowSizes';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { HeroesTab } from './HeroesTab';
import { libraryStyle } from './libraryStyle';
import { UnitsTab } from './UnitsTab';

/** Family types shown on each tab. */
export const TabsInfo = [
  { icon: 'hero', types: ['hero'] },
  { icon: 'resource', types: ['resource'] },
  { icon: 'fruit', types: ['fruit'] },
  { icon: 'source', types: ['source'] },
  { icon: 'chest', types: ['chest'] },
  {
    icon: 'valuable',
    types: ['valuables', 'custom', 'magicplant', 'energyplant', 'coinsplant', 'rubiesplant'],
  },
];

/** Catalogue of all units. Newly discovered ones pay coins when the player taps them. */
export class UnitsLibraryWindow extends Window {
  private readonly isUpright = isUprightScreen();
  private readonly codes = TabsInfo.map(({ types }) => getGame().unitsLibrary.listShownCodes(types));

  private tabs?: Tabs;
  private readonly pages: (HeroesTab | UnitsTab)[] = [];

  /** @param wanted unit to open the library at */
  constructor(private readonly wanted?: UnitKind) {
    super();
  }

  protected override onWindowLoaded(): void {
    const content = new Node();
    content.setContentSize2(this.measure());
    super.onWindowLoaded({
      name: 'UnitsLibraryWindow',
      title: 'messages:UnitsLibraryWindow.title',
      content,
      adjustToContent: true,
      regularCloseButton: true,
      foreground: '@windows#frame#window_foreground_png',
    });
    // Coins paid for new units fly to this counter.
    quarvel.metha.showControlsWhileFocused('MenuBarCoinsItem');
    const tabs = this.createTabs(content);
    this.tabs = tabs;
    const markTabs = this.createListener(() => this.markTabs(tabs));
    getGame().unitsLibrary.on('unitStatusChanged', markTabs, this);
    markTabs();
    tabs.activateTab(this.chooseTab(), this.wanted);
  }

  /** Rebuilds the open page, because its layout depends on the screen's orientation. */
  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    if (this.closed || this.isUpright === isUprightScreen()) return;
    const tab = Number(this.tabs!.getActive());
    const unit = this.pages[tab]?.getShownUnit() ?? { code: this.codes[tab]![0]!, stage: 0 };
    quarvel.windows.open(UnitsLibraryWindow, unit);
    this.close();
  }

  private get shape() {
    return this.isUpright ? libraryStyle.upright : libraryStyle.lying;
  }

  private measure(): Size {
    const { width, height, sides } = this.shape;
    const tabs = this.isUpright ? libraryStyle.uprightTabs.height - libraryStyle.uprightTabs.overlap : 0;
    const room = { width: getSceneSize().width - 2 * sides, height: getFrameHeight() - tabs };
    return { width: this.isUpright ? width : Math.min(width, room.width), height: Math.min(height, room.height) };
  }

  /** Puts the tabs below the window on upright screens, and on its left side on wide ones. */
  private createTabs(content: Node): Tabs {
    const { isUpright } = this;
    const { iconScale, padding } = this.shape;
    const { overlap, ...button } = isUpright ? libraryStyle.uprightTabs : libraryStyle.tabs;
    // The window fills a narrow phone, so the row of tabs must not be wider than it.
    if (isUpright) button.width = Math.min(button.width, content.width / TabsInfo.length);
    const size = { width: content.width - 2 * padding.x, height: content.height - 2 * padding.y };
    const generate = (index: number) => () => {
      const tab = index === 0 ? new HeroesTab(size) : new UnitsTab(this.codes[index]!, size, iconScale);
      this.pages[index] = tab;
      content.put(tab);
      return tab;
    };
    const entries = TabsInfo.map(({ icon }, index) => [
      index,
      { icon: `@unitslibrarywindow#frame#tab_${icon}`, generator: generate(index) },
    ]);
    const tabs = new Tabs(Object.fromEntries(entries), {
      ...button,
      direction: isUpright ? HORIZONTAL : TOP_TO_BOTTOM,
    });
    tabs.setAnchorPoint2();
    const frame = this.window!;
    if (isUpright) tabs.setPosition(frame.width / 2, overlap - tabs.height / 2);
    else tabs.setPosition(overlap - tabs.width / 2, frame.height / 2);
    frame.addChild(tabs, -1);
    return tabs;
  }

  private markTabs(tabs: Tabs): void {
    const { unitsLibrary } = getGame();
    this.codes.forEach((codes, index) => void tabs.setAttention(index, unitsLibrary.hasAnyFresh(codes)));
  }

  private chooseTab(): number {
    const { unitsLibrary } = getGame();
    const wanted = this.codes.findIndex((codes) => this.wanted && codes.includes(this.wanted.code));
    const fresh = this.codes.findIndex((codes) => unitsLibrary.hasAnyFresh(codes));
    return [wanted, fresh, 0].find((tab) => tab >= 0)!;
  }
}
