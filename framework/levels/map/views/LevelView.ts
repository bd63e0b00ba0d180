import { forMode, listenTouch, Node, type Touch } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { applyHover } from '../../../ui/pointer/applyHover';
import { hasMoved } from '../../../ui/pointer/hasMoved';
import { Spine } from '../../../ui/spine/Spine';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import { Level } from '../../episodes/Level';
import type { HoseEpisode } from '../HoseEpisode';
import { levelViewStyle } from '../levelViewStyle';
import { generateLevelId } from './generateLevelId';
import { PlayerView } from './PlayerView';

const MAX_FRIENDS = 3;
/** A touch that moves farther turns the page instead of pressing the button. */
const PRESS_THRESHOLD = 10;
const PRESS_DEPTH = 3;

/** The button of a level on the map. It shows the level's state, its number, and the friends who have reached it. */
export class LevelView extends Node {
  levelId?: Node;

  constructor(
    readonly level: Level,
    private readonly episode: HoseEpisode,
  ) {
    super();
    this.setContentSize(levelViewStyle.clickSize.width, levelViewStyle.clickSize.height);
    this.setAnchorPoint(0.5, 0.5);
    this.baseScale = forMode(levelViewStyle.scale);
    this.setScale(this.baseScale);
    const isComingSoon = episode.isComingSoon();
    if (isComingSoon) this.setPositionRound(levelViewStyle.coming_soon);
    else {
      const place = episode.currentLevelPosition(level.levelNo);
      if (place) this.setPositionRound(place);
      this.addLevelBg();
      const { hideHardLevelNo, showTypes } = levelViewStyle;
      if ((quarvel.config.editorMode || showTypes.includes(level.type)) && !(level.isHard() && hideHardLevelNo))
        this.levelId = generateLevelId(this, level.type, level.getHumanReadableNumber());
    }
    for (const [index, id] of level.players.slice(0, MAX_FRIENDS).entries()) this.insertPlayer(id, index);
    // The page of future episodes has a place for friends, but no level.
    if (isComingSoon) return;
    if (level.isClickable()) this.listen();
    else this.explainLock();
  }

  /** True when avatars stand on the left of the button; undefined in games where they are always on the same side. */
  inLeftLevels(forPlayer = false): boolean | undefined {
    const { leftLevels, playerLeftLevels, notAlternate } = levelViewStyle;
    if (!leftLevels) return undefined;
    const isSwapped = !notAlternate && this.episode.episodeNo % 2 === 1;
    const list = (forPlayer && playerLeftLevels) || leftLevels;
    return isSwapped !== list.includes(this.level.levelNo);
  }

  private addLevelBg(): void {
    const face = new Spine('@level#json#level_json');
    face.setAnimation(0, this.getAnimationName(), true);
    this.put(face, { y: levelViewStyle.dy });
  }

  private getAnimationName(): string {
    const { level } = this;
    const stars = this.getStars();
    const state = { [Level.TYPE_PASSED]: 'past', [Level.TYPE_CURRENT]: 'current', [Level.TYPE_NOTPASSED]: 'future' };
    return `${level.isHard() ? 'hard_' : ''}${state[level.type]}${stars === undefined ? '' : `_stars${stars}`}`;
  }

  private getStars(): number | undefined {
    const { level, episode } = this;
    const hasStars = quarvel.config.results && episode.isAvailableToPlay() && level.type === Level.TYPE_PASSED;
    return hasStars ? level.stars : undefined;
  }

  /** The first friend stands in front. */
  private insertPlayer(id: string, index: number): void {
    const friend = quarvel.friends.getById(id);
    if (!friend) return;
    const isLeft = this.inLeftLevels();
    const view = new PlayerView(friend, { isLeft, levelNo: this.level.levelNo });
    const { playersInterval, notAlternate } = levelViewStyle;
    const goesRight = Boolean(isLeft) !== Boolean(notAlternate);
    view.x += index * playersInterval.x * (goesRight ? 1 : -1);
    view.y -= index * playersInterval.y;
    this.addChild(view, 2 - index);
  }

  /** The touch reaches the pages too, so that a swipe can start on a button. */
  private listen(): void {
    const { y } = this;
    let pressed: Touch | undefined;
    const release = () => {
      pressed = undefined;
      this.y = y;
    };
    applyHover(this);
    listenTouch(this, {
      swallow: false,
      onBegan: (touch) => {
        if (quarvel.metha.isFocused() || !this.isDisplayed() || !this.hasTouch(touch)) return false;
        pressed = touch;
        this.y = y - PRESS_DEPTH;
        return true;
      },
      onMoved: (touch) => hasMoved(touch, PRESS_THRESHOLD) && release(),
      onEnded: (touch) => {
        if (touch !== pressed) return;
        release();
        if (this.hasTouch(touch)) this.onPressed();
      },
      onCancelled: release,
    });
  }

  private onPressed(): void {
    quarvel.audio.playSound('@main#url#click_effect');
    this.level.onPressed();
  }

  private explainLock(): void {
    if (this.level.isPassedLevel()) return;
    const position = tooltipStyle.LOCATION.below;
    const text = 'messages:LevelNotPassedTooltip';
    quarvel.tooltipManager.create(this, { text, position, swallowTouches: false, ignoreOnTouchMoved: true });
  }
}
