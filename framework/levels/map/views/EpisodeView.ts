import { forMode, Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { type Decor, SceneDecors } from '../../../ui/skins/SceneDecors';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { Avatar } from '../../../ui/widgets/Avatar';
import { episodeViewStyle } from '../episodeViewStyle';
import type { HoseEpisode } from '../HoseEpisode';
import { LevelView } from './LevelView';

const BACKGROUND_Z_ORDER = -1;
const ANIMATION_Z_ORDER = 1;
const AVATAR_Z_ORDER = 4;
const FINGER_Z_ORDER = 5;
/** Backgrounds overlap their neighbours by this length, so that no gap can show between them. */
const OVERLAP = 2;

/** The page of an episode: its background, its title and the buttons of its levels. Its origin is the page's middle. */
export class EpisodeView extends Node {
  readonly pageNo: number;
  readonly levelViews: LevelView[] = [];
  private background?: Node;
  private userView?: Avatar;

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
    if (episode.hasAllBundles()) this.onExternalLoad();
  }

  protected onLoad(): void {
    const { episode } = this;
    this.addTitle();
    for (const level of episode.levels) {
      const view = new LevelView(level, episode);
      this.levelViews.push(view);
      this.addChild(view);
    }
    this.addPlayerAvatar();
    this.addFingerTip();
    // The episode's own one can be late.
    if (!this.background) this.addDefaultBackground();
  }

  protected onExternalLoad(): void {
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

  protected addTitle(): void {
    const { titleBg, title } = episodeViewStyle;
    if (titleBg) {
      const plate = createScale9Sprite(titleBg.image);
      plate.setContentSize(titleBg.width, titleBg.height);
      plate.setPositionRound(titleBg);
      this.addChild(plate);
    }
    this.addText(this.getTitle(), forMode(title));
  }

  protected getTitle(): [key: string, parameters?: { episodeNo: number }] {
    return ['messages:EpisodeView.Title', { episodeNo: this.pageNo + 1 }];
  }

  protected addText([key, parameters]: ReturnType<EpisodeView['getTitle']>, { x, y }: { x: number; y: number }): void {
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
