import { type ByMode, forMode, Node, Sprite } from '../../../../engine';
import type { MessageParameters } from '../../../core/Messages';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { overFrames } from '../../../ui/layout/overFrames';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { type Decor, SceneDecors } from '../../../ui/skins/SceneDecors';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { Avatar } from '../../../ui/widgets/Avatar';
import type { Level } from '../../episodes/Level';
import { describeLetters } from '../describeLetters';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';
import { CloudsAnimation } from './CloudsAnimation';
import { LevelView } from './LevelView';

const BACKGROUND_Z_ORDER = -2;
const PATH_Z_ORDER = -1;
const ANIMATION_Z_ORDER = 1;
const AVATAR_Z_ORDER = 4;
const FINGER_Z_ORDER = 5;
const CLOUDS_Z_ORDER = 6;
/** Backgrounds overlap their neighbours by this length, so that no gap can show between them. */
const OVERLAP = 2;
/** Width of the description, as a fraction of the background's. */
const DESCRIPTION_WIDTH = 0.9;

addFonts({ DESCRIPTION_TEXT: { size: 36, color: COLORS.COLOR_BROWN } });

/** The page of an episode: its background, its title and the buttons of its levels. Its origin is the page's middle. */
export class EpisodeView extends Node {
  readonly pageNo: number;
  readonly levelViews: LevelView[] = [];
  private background?: Node;
  private userView?: Avatar;
  private clouds?: CloudsAnimation;

  constructor(readonly episode: HoseEpisode) {
    super();
    this.pageNo = episode.episodeNo;
    this.zOrder = -this.pageNo;
    if (!this.findBackground()) this.addDefaultBackground();
    episode.onLoadListener = this.createListener(() => this.onLoad());
    episode.onRemoveListener = () => this.removeFromParent();
    episode.onExternalLoadListener = this.createListener(() => this.onExternalLoad());
  }

  /** Called by the strip of pages. */
  onShow(): void {
    const { episode } = this;
    if (episode.loaded) this.onLoad();
    else if (episodeViewStyle.loadAnimation) this.cover('idle', 'messages:LoadingEpisode');
    if (episode.hasAllBundles()) this.onExternalLoad();
  }

  /** Fills the page over some frames: the next page is created while the player turns to this one. */
  private onLoad(): void {
    const { episode } = this;
    this.clouds?.open();
    // The episode's own background can be late.
    if (!this.background) this.addDefaultBackground();
    const steps = [
      () => this.addTexts(),
      ...episode.levels.map((level) => () => this.addLevel(level)),
      () => this.customize(),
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
    if (episodeViewStyle.oldAnimation && episode.isPassed() && !episode.isAvailableToPlay())
      this.cover('old', 'messages:EpisodeView.TooOldEpisode');
  }

  private addLevel(level: Level): void {
    const view = new LevelView(level, this.episode);
    this.levelViews.push(view);
    this.addChild(view);
  }

  private onExternalLoad(): void {
    this.addSpines();
    const image = this.findBackground();
    if (image) this.setBackground(this.createBackground(image));
  }

  // ——— Background ———

  /** Returns the image of the episode itself. The other episodes share one. */
  private findBackground(): string | undefined {
    const { episode } = this;
    return [episode.getExternalBundle(), episode.getBundle()]
      .map((bundle) => bundle?.urls.background)
      .find((image) => typeof image === 'string');
  }

  private createBackground(image: string): Node {
    const sprite = new Sprite(image);
    const { width, height } = getSceneSize();
    sprite.setScale(Math.max((width + OVERLAP) / sprite.width, height / sprite.height));
    return sprite;
  }

  protected addDefaultBackground(): void {
    const sprite = createScale9Sprite('@episodes_resources#frame#episode_bg_png');
    const { width, height } = forMode(episodeViewStyle.Background);
    sprite.setContentSize(width, height);
    SceneDecors.add(sprite, quarvel.skins.getSlot<Decor[]>('episodeView'));
    this.setBackground(sprite);
  }

  protected setBackground(node: Node): void {
    this.background?.removeFromParent();
    this.background = node;
    this.addChild(node, BACKGROUND_Z_ORDER);
  }

  /** Adds the animations of the external bundle: `spine_0_json`, `spine_1_json` and so on. */
  private addSpines(): void {
    const jsons = this.episode.getExternalBundle()?.jsons ?? {};
    for (let index = 0; jsons[`spine_${index}_json`]; index++) {
      const spine = new Spine(jsons[`spine_${index}_json`]!);
      spine.setAnimation(0, 'animation', true);
      this.addChild(spine, ANIMATION_Z_ORDER);
    }
  }

  // ——— Content ———

  protected addDescription(key: string, parameters?: MessageParameters): void {
    const width = DESCRIPTION_WIDTH * forMode(episodeViewStyle.Background).width;
    const text = createParagraph(key, FONTS.DESCRIPTION_TEXT!, { width }, parameters);
    const { x, y } = forMode(episodeViewStyle.description);
    text.setPosition(x, y);
    this.addChild(text, ANIMATION_Z_ORDER);
  }

  /** Adds what stands between the levels. */
  protected customize(): void {
    this.addPath();
    this.addDecors();
  }

  /** Connects the levels. */
  private addPath(): void {
    const { path } = episodeViewStyle;
    if (!path) return;
    for (const [index, button] of this.levelViews.entries()) {
      const next = this.levelViews[index + 1];
      if (!next) return;
      const steps = Math.round(Math.hypot(next.x - button.x, next.y - button.y) / path.distance);
      for (let step = 1; step < steps; step++) {
        const stone = new Sprite(path.image);
        stone.setPosition(
          button.x + ((next.x - button.x) * step) / steps,
          button.y + ((next.y - button.y) * step) / steps,
        );
        this.addChild(stone, PATH_Z_ORDER);
      }
    }
  }

  private addDecors(): void {
    const { decors } = episodeViewStyle;
    const list = decors[this.pageNo % decors.length];
    if (list) SceneDecors.createDecors(this, forMode(list as ByMode<readonly Decor[]>));
  }

  protected addTexts(): void {
    this.addTitle('messages:EpisodeView.Title', { episodeNo: this.pageNo + 1 });
    const { type, subtype } = quarvel.config;
    if (type === 'board' && subtype !== 'stacks')
      this.addDescription('messages:EpisodeView.Description', describeLetters(this.episode));
  }

  protected addTitle(key: string, parameters?: MessageParameters): void {
    const { titleBg, title } = episodeViewStyle;
    const { x, y } = forMode(title);
    if (titleBg) {
      const plate = createScale9Sprite(titleBg.image);
      plate.setContentSize(titleBg.width, titleBg.height);
      plate.setPosition(x, y + titleBg.dy);
      this.addChild(plate);
    }
    const text = generateTTFText(key, FONTS.EPISODE_TITLE_TEXT!, parameters);
    text.setPosition(x, y);
    this.addChild(text, ANIMATION_Z_ORDER);
  }

  /** Shows the player on their level. Who logs in later appears then. */
  private addPlayerAvatar(): void {
    const { friends, social, user } = quarvel;
    const button = this.findCurrentLevel();
    if (!button || this.userView) return;
    if (!social.isLoggedIn()) {
      friends.onUserUpdatedListener = this.createListener(() => this.addPlayerAvatar());
      return;
    }
    const key = button.inLeftLevels(true) ? 'playerLeftLevels' : 'player';
    const { avatars } = episodeViewStyle;
    const place = avatars[`${key}${user.level}`] ?? avatars[key] ?? avatars.player!;
    this.userView = new Avatar(friends.getPlayer());
    this.userView.setPosition(button.x + button.width / 2 + place.x, button.y + button.height / 2 + place.y);
    if (place.scale) this.userView.setScale(place.scale);
    this.addChild(this.userView, AVATAR_Z_ORDER);
  }

  private addFingerTip(): void {
    const button = episodeViewStyle.fingerTip && this.findCurrentLevel();
    if (!button) return;
    const finger = new FingerView();
    finger.setPosition(button.x, button.y);
    this.addChild(finger, FINGER_Z_ORDER);
    finger.standardLoop({ delay: episodeViewStyle.finger.delay, delayOnBegin: true });
    quarvel.metha.registerControl(
      'episode_view_finger',
      finger.createListener((visible: boolean) => {
        finger.visible = visible;
      }),
    );
  }

  private findCurrentLevel(): LevelView | undefined {
    const { user } = quarvel;
    return this.episode.isCurrent() ? this.levelViews[user.level] : undefined;
  }
}
