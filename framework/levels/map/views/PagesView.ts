import { type ByMode, forMode, isUprightScreen, type Point, scaleTo } from '../../../../engine';
import { SCALE_ANIMATION, type SlideOptions } from '../../../ui/effects/HideHandler';
import { makeControl } from '../../../ui/effects/makeControl';
import { PagesViewParallax } from '../../../ui/paging/PagesViewParallax';
import { type Page, PagingScrollView } from '../../../ui/paging/PagingScrollView';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { episodeViewStyle } from '../episodeViewStyle';
import { type PerspectiveStyle, pagesStyle } from '../pagesStyle';

interface PagesOptions {
  beginPage: number;
  amountPages: number;
  /** Position of the level on `beginPage` to which a free strip scrolls at the start. */
  currentLevelPos?: ByMode<Point>;
  disableLevelScroll: boolean;
}

/** Distance by which the pages stand above the scene's lower edge. */
const RAISED_BY = 30;
const GROW_SECONDS = 0.25;
const SHRINK_SECONDS = 0.15;

/** The episode pages of the map, with the background layers behind them. */
export class PagesView extends PagingScrollView {
  private readonly parallax: PagesViewParallax;
  /** True while the current page is hidden, hides or appears. */
  private hidesNeighbours = false;

  constructor(private readonly options: PagesOptions) {
    const scene = getSceneSize();
    const width = pagesStyle.width === 'scene' ? scene.width : pagesStyle.width;
    const height = pagesStyle.height === 'scene' ? scene.height : pagesStyle.height;
    super({ ...options, styles: pagesStyle, pageWidth: width, pageHeight: height, swallowTouches: true });
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    this.setPosition(width / 2, height / 2 + RAISED_BY);
    if (pagesStyle.maxWidth && width > pagesStyle.maxWidth) this.setScale(width / pagesStyle.maxWidth);
    if (pagesStyle.hidable) {
      const animate = (isShown: boolean, { instant }: SlideOptions) => this.scalePage(isShown, instant);
      makeControl(this, 'mainTableView', SCALE_ANIMATION, { animate });
    }
    this.parallax = new PagesViewParallax(pagesStyle.parallax, this);
  }

  override onEnter(): void {
    this.scrollToCurrentPage({ instant: true });
    this.scrollToCurrentLevel({ instant: true });
    super.onEnter();
  }

  override update(): void {
    super.update();
    const perspective = pagesStyle['3d'];
    if (perspective) for (const page of this.getVisiblePages()) this.setDistance(page, perspective);
  }

  override addPage(page: Page): void {
    const { width, height, axis, pageSize } = this;
    const middle = (page.pageNo + 0.5) * pageSize;
    const lowered = episodeViewStyle.offsetEpisodes ? getSceneOffsetY() : 0;
    page.setPosition(axis === 'x' ? middle : width / 2, axis === 'y' ? middle - lowered : height / 2);
    super.addPage(page);
  }

  /** Lets the current page shrink away or grow back. The others aren't visible until it is there again. */
  private scalePage(isShown: boolean, instant = false): void {
    for (const page of this.getPages()) {
      const isCurrent = page.pageNo === this.currentPage;
      const scale = isShown || !isCurrent ? (page.baseScale ?? 1) : 0;
      page.stopAllActions();
      if (instant || !isCurrent) page.setScale(scale);
      else page.runAction(scaleTo(isShown ? GROW_SECONDS : SHRINK_SECONDS, scale));
    }
    // The neighbours may be about to return after an earlier call.
    this.stopAllActions();
    this.hideNeighbours(!isShown || !instant);
    if (isShown && !instant) this.runAfter(GROW_SECONDS, () => this.hideNeighbours(false));
  }

  private hideNeighbours(isHidden: boolean): void {
    this.hidesNeighbours = isHidden;
    this.showPages();
  }

  protected override canShow({ pageNo }: Page): boolean {
    return !this.hidesNeighbours || pageNo === this.currentPage;
  }

  private setDistance(page: Page, { scales, mobileScales, horizont = 1 }: PerspectiveStyle): void {
    const { height, pageSize, position } = this;
    const nearness = Math.min(1, (height - (position + page.y) + pageSize / 2) / height);
    const [far, near] = isUprightScreen() ? mobileScales : scales;
    const flatness = nearness * (1 - horizont) + horizont;
    page.setScale(far + near * nearness, far * flatness + near * nearness);
  }

  /** Pages with an entrance begin there, so that the play button doesn't cover their title. */
  override getPagePosition(page = this.currentPage): number {
    const { entrance } = pagesStyle;
    return entrance ? this.findPosition({ x: 0, y: entrance.shown }, page) : super.getPagePosition(page);
  }

  /** Scrolls a free strip to the player's level. Other strips always show a whole page, with the level. */
  scrollToCurrentLevel({ instant = false } = {}): void {
    const { currentLevelPos, disableLevelScroll } = this.options;
    if (this.autoScroll || !currentLevelPos || (instant && disableLevelScroll)) return;
    const place = forMode(currentLevelPos);
    const { entrance } = pagesStyle;
    const isAtEntrance = entrance && place.y < entrance.levelsBelow;
    this.scrollToPositionInPage(isAtEntrance ? { ...place, y: entrance.shown } : place, { instant });
  }

  updateParallaxBackgroundsScale(): void {
    this.parallax.updateScale();
  }
}
