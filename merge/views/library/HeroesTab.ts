import { cubicOut, forMode, Node, type Size } from '../../../engine';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { HeroDetails } from './HeroDetails';
import { HeroIcon } from './HeroIcon';
import { libraryStyle } from './libraryStyle';

/** Discovered heroes and the next one; all others show a placeholder. The selected hero's stages are below. */
export class HeroesTab extends Node {
  private readonly icons: HeroIcon[];
  private readonly strip: ScrollView;
  private selected?: HeroIcon;
  private details?: HeroDetails;

  constructor(size: Size) {
    super();
    this.setContentSize2(size);
    this.setAnchorPoint2();
    const { unitsLibrary } = getGame();
    const { height, margin } = libraryStyle.heroes;
    const next = unitsLibrary.getNextHero();
    const codes = unitsLibrary
      .listCodesByType('hero')
      .map((code) => (unitsLibrary.isHeroAvailable(code) || code === next ? code : undefined));
    this.icons = [...codes, undefined].map((code) => new HeroIcon(code, (icon) => this.select(icon)));
    const row = new Layout(this.icons, { margin, padding: { x: margin } });
    this.strip = new ScrollView(row, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
    this.strip.setContentSize(size.width, height);
    this.strip.setPosition(size.width / 2, height / 2);
    this.strip.scrollToDefault();
    this.addChild(this.strip);
  }

  onSelectTab(wanted?: UnitKind): void {
    const { unitsLibrary } = getGame();
    const next = unitsLibrary.getNextHero();
    const icon =
      this.icons.find(({ code }) => code && code === wanted?.code) ??
      this.icons.find(({ code }) => code && unitsLibrary.hasFresh(code)) ??
      this.icons.find(({ code }) => code && code === next) ??
      this.icons[0]!;
    const { visibleBox } = libraryStyle.heroes;
    this.strip.scrollToMakeNodeVisible(icon, 0, { easing: cubicOut, visibleBox });
    this.select(icon, wanted);
  }

  onUnSelectTab(): void {
    this.strip.stopAutoScroll();
  }

  /** Returns the selected hero, or undefined for a placeholder. */
  getShownUnit(): UnitKind | undefined {
    const code = this.selected?.code;
    return code ? { code, stage: 0 } : undefined;
  }

  private select(icon: HeroIcon, wanted?: UnitKind): void {
    if (icon === this.selected) return;
    this.selected?.onUnSelect();
    this.selected = icon;
    icon.onSelect();
    this.details?.removeFromParent();
    const shape = forMode(libraryStyle.heroes.details);
    const { heroes, panel } = libraryStyle;
    const size = { width: this.width, height: this.height - panel.margin - heroes.height - heroes.gap };
    this.details = new HeroDetails(icon.code, { ...shape, ...size }, wanted);
    this.details.setPosition(this.width / 2, this.height - panel.margin - size.height / 2);
    this.addChild(this.details);
  }
}
