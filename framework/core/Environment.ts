import { quarvel } from '../quarvel';
import { noop } from './noop';
import { appVisibility } from './platform/appVisibility';

/** Milliseconds that the page must stay visible before `whenShow` callbacks run. */
const SHOW_DELAY = 300;
const scenesWithPreview = ['editor', 'administrator', 'wysiwyg'];
const miniGameScenes = ['mine', 'slotmachine'];

/** Knows the player's current scene, window and level, and whether the page is visible. */
export class Environment {
  static readonly SCENE_MAIN = 'main';
  static readonly SCENE_METHA = 'metha';
  static readonly SCENE_GAME = 'game';
  static readonly SCENE_EDITOR = 'editor';
  static readonly SCENE_ADMINISTRATOR = 'administrator';
  static readonly SCENE_COMICS = 'comics';
  static readonly SCENE_HEROES = 'heroes';
  static readonly SCENE_CARD_SKINS = 'cardskins';
  static readonly SCENE_DAILY_CUP = 'dailycup';
  static readonly SCENE_CARDMARROW = 'cardmarrow';
  static readonly SCENE_CHAT = 'chat';
  static readonly SCENE_WYSIWYG = 'wysiwyg';
  static readonly SCENE_BONUS_WORLD = 'bonusworld';
  static readonly SCENE_SLOT_MACHINE = 'slotmachine';
  static readonly SCENE_MINE = 'mine';
  static readonly SCENE_BATTLE = 'battle';

  onOpenWindowListener: (window: unknown) => void = noop;

  scene?: string;
  /** Undefined in scenes without an episode, such as the daily cup's. */
  episodeNo?: number | string = quarvel.user.episode;
  levelNo = quarvel.user.level;
  paused = false;
  /**
   * How often the page became visible again. A task can compare it with an earlier value to see that it is outdated.
   */
  onShowCounter = 0;
  onShowTime = Date.now();

  readonly isEditorScene = (): boolean => this.isScene(Environment.SCENE_EDITOR);
  readonly isChatScene = (): boolean => this.isScene(Environment.SCENE_CHAT);
  readonly isHeroesScene = (): boolean => this.isScene(Environment.SCENE_HEROES);
  readonly isBattleScene = (): boolean => this.isScene(Environment.SCENE_BATTLE);
  readonly isDailyCupScene = (): boolean => this.isScene(Environment.SCENE_DAILY_CUP);
  readonly isAdministratorScene = (): boolean => this.isScene(Environment.SCENE_ADMINISTRATOR);
  readonly isWysiwygScene = (): boolean => this.isScene(Environment.SCENE_WYSIWYG);
  readonly isBonusWorldScene = (): boolean => this.isScene(Environment.SCENE_BONUS_WORLD);
  readonly isSlotMachineScene = (): boolean => this.isScene(Environment.SCENE_SLOT_MACHINE);

  private onShowCallbacks: (() => void)[] = [];
  private showTimeout?: ReturnType<typeof setTimeout>;

  constructor() {
    appVisibility.on('hide', () => this.onHide());
    appVisibility.on('show', () => this.onShow());
  }

  /** Calls back now while the page is visible, else as soon as it is again. */
  whenShow(callback: () => void): void {
    if (this.paused) this.onShowCallbacks.push(callback);
    else callback();
  }

  setScene(name: string): void {
    this.scene = name;
    this.reportScreen();
  }

  onOpenWindow(window: unknown): void {
    this.onOpenWindowListener(window);
    this.reportScreen();
  }

  onCloseWindow(_window: unknown): void {
    this.reportScreen();
  }

  getActiveWindow(): string | undefined {
    return quarvel.windows?.currentWindow()?.name;
  }

  getScreen(): string | undefined {
    return this.getActiveWindow() ?? this.scene;
  }

  getScene(): string | undefined {
    return this.scene;
  }

  /** True in the game's central scene; in the merge game, that is the island. */
  isMainScene(): boolean {
    return this.isScene(Environment.SCENE_MAIN) || (quarvel.config.type === 'merge' && this.isGameScene());
  }

  /** True in the scene of the game around the levels, which isn't always the main scene. */
  isMethaScene(): boolean {
    const isMain = this.isScene(Environment.SCENE_MAIN);
    return this.isScene(Environment.SCENE_METHA) || (isMain && !quarvel.metha.withSimpleMain());
  }

  isGameScene(): boolean {
    return this.isScene(Environment.SCENE_GAME);
  }

  /** True while a level is open. The merge game's island doesn't count as one. */
  isInLevel(): boolean {
    return this.isGameScene() && quarvel.config.type !== 'merge';
  }

  isScene(name: string): boolean {
    return this.scene === name;
  }

  isMiniGameScene(): boolean {
    return miniGameScenes.includes(this.scene ?? '');
  }

  /** True on development pages that show levels without anybody playing them. */
  isSceneWithPreview(): boolean {
    return scenesWithPreview.includes(this.scene ?? '');
  }

  private reportScreen(): void {
    quarvel.firebase?.setScreenName(this.getScreen(), this.scene);
  }

  private onHide(): void {
    clearTimeout(this.showTimeout);
    this.paused = true;
  }

  private onShow(): void {
    this.onShowTime = Date.now();
    this.onShowCounter++;
    this.showTimeout = setTimeout(() => {
      this.paused = false;
      const callbacks = this.onShowCallbacks;
      this.onShowCallbacks = [];
      for (const callback of callbacks) callback();
    }, SHOW_DELAY);
  }
}
