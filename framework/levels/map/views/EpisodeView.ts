import { type ByMode, forMode, moveTo, Node, type Point } from '../../../../engine';
import type { MessageParameters } from '../../../core/Messages';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { overFrames } from '../../../ui/layout/overFrames';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { type Decor, SceneDecors } from '../../../ui/skins/SceneDecors';
import { createPicture } from '../../../ui/spine/createPicture';
import { Spine } from '../../../ui/spine/Spine';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { Avatar } from '../../../ui/widgets/Avatar';
import type { Level } from '../../episodes/Level';
import { describeLetters } from '../describeLetters';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';
import type { AvatarPlace } from '../levelViewStyle';
import { pagesStyle } from '../pagesStyle';
import { CloudsAnimation } from './CloudsAnimation';
import { EpisodeBackground } from './EpisodeBackground';
import { LevelView } from './LevelView';
import { listPageAnimations } from './listPageAnimations';

const BACKGROUND_Z_ORDER = -2;
const CLOUDS_LINE_Z_ORDER = -1;
const ANIMATION_Z_ORDER = 1;
const AVATAR_Z_ORDER = 4;
const FINGER_Z_ORDER = 5;
const CLOUDS_Z_ORDER = 6;
const WALK_SECONDS = 1;
/** Width of the description, as a fraction of the background's visible width. */
const DESCRIPTION_WIDTH = 0.9;

addFonts({ DESCRIPTION_TEXT: { size: 36, color: COLORS.COLOR_BROWN } });

/** The page of an episode: its background, its title and the buttons of its levels. Its origin is the page's middle. */
export class EpisodeView extends Node {
  readonly pageNo: number;
  readonly levelViews: LevelView[] = [];
  private readonly background: EpisodeBackground;
  private userView?: Avatar;
  private clouds?: CloudsAnimation;

  constructor(readonly episode: HoseEpisode) {
    super();
    this.pageNo = episode.episodeNo;
    this.zOrder = -this.pageNo;
    this.background = new EpisodeBackground(episode);
    this.addChild(this.background, BACKGROUND_Z_ORDER);
    this.baseScale = calcScale();
    this.setScale(this.baseScale);
    episode.onLoadListener = this.createListener(() => this.onLoad());
    episode.onRemoveListener = this.createListener(() => this.removeFromParent());
    episode.onExternalLoadListener = this.createListener(() => this.showOwn());
  }

  /** Called by the strip of pages. */
  onShow(): void {
    const { episode } = this;
    if (episode.loaded) this.onLoad();
    else if (episodeViewStyle.loadAnimation) this.cover('idle', 'messages:LoadingEpisode');
    if (episode.hasAllBundles()) this.showOwn();
  }

  /** Shows the episode's own image, and its animations in front of the levels. */
  private showOwn(): void {
    this.background.showOwn();
    for (const json of listPageAnimations(this.episode)) {
      const animation = new Spine(json);
      animation.setAnimation(0, 'animation', true);
      this.addChild(animation, ANIMATION_Z_ORDER);
    }
  }

  /** Fills the page over some frames: the next page is created while the player turns to this one. */
  private onLoad(): void {
    const { episode } = this;
    this.clouds?.open();
    this.background.showCommon();
    const steps = [
      () => this.addTexts(),
      // In role-playing games, the island's own animation leads to the level.
      ...(quarvel.config.rpg ? [] : episode.levels.map((level) => () => this.addLevel(level))),
      () => this.customize(),
      () => this.addBetweenEpisodesFlag(),
      () => this.addPlayerAvatar(),
      () => this.addFingerTip(),
      () => this.coverOldEpisode(),
    ];
    overFrames(this, steps.length, (index) => steps[index]!());
  }

  private cover(...options: ConstructorParameters<typeof CloudsAnimation>): void {
    this.clouds = new CloudsAnimation(...options);
    this.addChild(this.clouds, CLOUDS_Z_ORDER);
  }

  private coverOldEpisode(): void {
    const { episode } = this;
    if (!episodeViewStyle.oldAnimation) return;
    if (episode.isPassed() && !episode.isAvailableToPlay()) this.cover('old', 'messages:EpisodeView.TooOldEpisode');
    if (episode.isFirstNotInShadow() && this.pageNo > 0) this.addCloudsLine();
  }

  /** Separates the first page that can be played from the covered ones. */
  private addCloudsLine(): void {
    const line = createPicture({ json: '@episodes_resources#json#clouds_line_json', idle: 'animation' });
    if (!line) return;
    const { width, height } = getSceneSize();
    const isHorizontal = pagesStyle.direction === 'horizontal';
    line.setPosition(isHorizontal ? -width / 2 : 0, isHorizontal ? 0 : -height / 2);
    this.addChild(line, CLOUDS_LINE_Z_ORDER);
  }

  private addLevel(level: Level): void {
    const view = new LevelView(level, this.episode);
    this.levelViews.push(view);
    this.addChild(view);
  }

  // ——— Content ———

  protected addTexts(): void {
    this.addTitle('messages:EpisodeView.Title', { episodeNo: this.pageNo + 1 });
    const letters = describeLetters(this.episode);
    if (letters) this.addDescription('messages:EpisodeView.Description', letters);
  }

  protected addTitle(key: string, parameters?: MessageParameters): void {
    const { titleBg, title, hasTitle = quarvel.config.type !== 'match3' } = episodeViewStyle;
    if (!hasTitle) return;
    const { x, y } = this.placeText(title);
    if (titleBg) {
      const plate = createPlate(titleBg.image, titleBg);
      plate.setPosition(x, y + titleBg.dy);
      this.addChild(plate);
    }
    const text = generateTTFText(key, FONTS.EPISODE_TITLE_TEXT!, parameters);
    text.setPosition(x, y);
    this.addChild(text, ANIMATION_Z_ORDER);
  }

  protected addDescription(key: string, parameters?: MessageParameters): void {
    const { type, subtype } = quarvel.config;
    const { hasDescription = type === 'board' && subtype !== 'stacks' } = episodeViewStyle;
    if (!hasDescription) return;
    const width = DESCRIPTION_WIDTH * Math.min(getSceneSize().width, forMode(episodeViewStyle.Background).width);
    const text = createParagraph(key, FONTS.DESCRIPTION_TEXT!, { width }, parameters);
    const { x, y } = this.placeText(episodeViewStyle.description);
    text.setPosition(x, y);
    this.addChild(text, ANIMATION_Z_ORDER);
  }

  protected placeText(place: ByMode<Point>): Point {
    return forMode(place);
  }

  /** Adds the things around the levels. */
  protected customize(): void {
    const { decors } = episodeViewStyle;
    const list = decors[this.pageNo % decors.length];
    if (list) SceneDecors.createDecors(this, forMode(list as ByMode<readonly Decor[]>));
  }

  private addBetweenEpisodesFlag(): void {
    const { betweenEpisodesFlag: flag } = episodeViewStyle;
    // The flag's usual place is beside the last level, which the page after the last episode doesn't have.
    const usual = this.episode.isComingSoon() ? false : flag?.places.default;
    const place = flag && (flag.places[this.pageNo] ?? usual);
    if (!place) return;
    const view = new Spine(flag.spine);
    view.setIdle(this.episode.isPassed() ? flag.passed : flag.notpassed);
    const { x, y } = forMode(place);
    view.setPosition(x, y);
    this.addChild(view, ANIMATION_Z_ORDER);
  }

  /** Adds the avatar of a logged-in player beside their level. After a victory it moves there from the previous one. */
  private addPlayerAvatar(): void {
    const { friends, playButton, social, user } = quarvel;
    const button = this.findCurrentLevel();
    if (!button || this.userView) return;
    if (!social.isLoggedIn()) {
      friends.onUserUpdatedListener = this.createListener(() => this.addPlayerAvatar());
      return;
    }
    const avatar = new Avatar(friends.getPlayer());
    const goal = placeAvatar(button);
    const start = playButton?.passedLevel ? placeAvatar(this.levelViews[user.level - 1] ?? button) : goal;
    avatar.setPosition(start.x, start.y);
    avatar.setScale(goal.scale ?? 1);
    playButton?.on('animatePassLevel', () => avatar.runAction(moveTo(WALK_SECONDS, goal.x, goal.y)), avatar);
    this.userView = avatar;
    this.addChild(avatar, AVATAR_Z_ORDER);
  }

  private addFingerTip(): void {
    const button = episodeViewStyle.fingerTip && this.findCurrentLevel();
    if (!button) return;
    const finger = new FingerView(1, { control: 'episode_view_finger' });
    finger.setPosition(button.x, button.y);
    this.addChild(finger, FINGER_Z_ORDER);
    finger.standardLoop({ delay: episodeViewStyle.finger.delay, delayOnBegin: true });
  }

  private findCurrentLevel(): LevelView | undefined {
    const { user } = quarvel;
    return this.episode.isCurrent() && !this.episode.isComingSoon() ? this.levelViews[user.level] : undefined;
  }
}

function calcScale(): number {
  const { scale, padding, minScale, Background } = episodeViewStyle;
  if (scale !== undefined || padding === undefined || minScale === undefined) return scale ?? 1;
  return Math.min(1, Math.max(minScale, getSceneSize().width / (forMode(Background).width + padding)));
}

/** Returns the place of the player's avatar beside a level. */
function placeAvatar(button: LevelView): AvatarPlace {
  const { avatars } = episodeViewStyle;
  const key = button.inLeftLevels(true) ? 'playerLeftLevels' : 'player';
  const { x, y, scale } = avatars[`${key}${button.level.levelNo}`] ?? avatars[key] ?? avatars.player!;
  return { x: button.x + button.width / 2 + x, y: button.y + button.height / 2 + y, scale };
}
