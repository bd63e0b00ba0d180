import type { Node } from '../../../engine';
import { gameHas } from '../../core/config/features';
import { once } from '../../core/once';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import type { PlayOptions } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import type { ButtonImagesName } from '../../ui/buttons/ButtonLook';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { getLocalizedText } from '../../ui/text/getLocalizedText';
import { toCapitals } from '../../ui/text/toCapitals';
import { Window } from '../../ui/window/Window';
import type { TitleOptions } from '../../ui/window/WindowTitle';
import { type WindowStyle, windowStyle } from '../../ui/window/windowStyle';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { BoostersBeforeComponent } from '../boosters/views/BoostersBeforeComponent';
import { type ByDifficulty, byDifficulty } from '../episodes/byDifficulty';
import type { Level } from '../episodes/Level';
import { HardLevelDecorationComponent } from './parts/HardLevelDecorationComponent';
import { HighScoresComponent } from './parts/HighScoresComponent';
import { ScoreComponent, scoreComponentStyle } from './parts/ScoreComponent';
import { StarsComponent } from './parts/StarsComponent';

export const levelStartWindowStyle = styleTable('LevelStartWindow', {
  content: { margin: 30, padding: { x: 60, top: 20 } },
  /** Images of the button. */
  play: { regular: 'button_green', hard: 'button_red', tricky: 'button_blue' } as ByDifficulty<ButtonImagesName>,
  /** Overrides of the window's frame. */
  frame: { regular: {} } as ByDifficulty<StylePatch<WindowStyle>>,
  titleFonts: { regular: 'LEVEL_WINDOW_TITLE', hard: 'HARD_LEVEL_TITLE' } as ByDifficulty<string>,
});

interface LevelStartOptions extends PlayOptions {
  level: Level;
  /** Overrides of the frame for this opening. */
  styles?: StylePatch<WindowStyle>;
}

/** The window before a level: shows the level's number and stars, and starts it. */
export class LevelStartWindow extends Window {
  private readonly level: Level;
  /** Missing until the player has reached the first booster. */
  private readonly boostersBefore?: BoostersBefore;

  constructor(private readonly options: LevelStartOptions) {
    super();
    this.level = options.level;
    if (BoostersBefore.isAvailable()) this.boostersBefore = new BoostersBefore(options);
  }

  protected override listBundles(): string[] {
    return ['levelwindows', 'social_buttons', ...(this.boostersBefore?.listBundles() ?? [])];
  }

  protected override onWindowLoaded(): void {
    const { play } = levelStartWindowStyle;
    super.onWindowLoaded({
      name: 'levelstartwindow',
      title: this.getTitle(),
      content: new Layout(this.listContent(), { direction: TOP_TO_BOTTOM, ...levelStartWindowStyle.content }),
      styles: this.getFrameStyle(),
      level: this.level,
      button: {
        ...Button.Images[this.choose(play)]!,
        font: FONTS.LEVEL_START_PLAY_BUTTON_TEXT ?? FONTS.BUTTON_TEXT,
        text: toCapitals(getLocalizedText('messages:Play')),
        onPressed: () => this.play(),
      },
      // Before a replay and the next round of a cup, only the finished level is behind the window. It has no exit, so
      // closing the window starts the level too.
      onClose: quarvel.environment.isInLevel() ? this.start : undefined,
    });
    if (quarvel.config.type !== 'board' && !gameHas('noFriendScores')) HighScoresComponent(this, this.level);
    HardLevelDecorationComponent(this, this.level);
    if (!this.boostersBefore) return;
    // Show the gold counter, because boosters cost gold.
    quarvel.metha.showControlsWhileFocused('MenuBarGoldItem');
    this.boostersBefore.showTutorialStep();
  }

  private play(): void {
    if (quarvel.lives?.isEmpty()) quarvel.windows.open('LivesShopWindow');
    else this.start();
  }

  private readonly start = once(() => {
    const { level, boostersBefore } = this;
    const play = (next: () => void) => {
      this.closeIfOpen();
      level.play(next, { boostersBefore });
    };
    quarvel.metha.distract({ focus: 'LevelStartFromLevelStartWindow', action: play });
  });

  private listContent(): Node[] {
    const { level, boostersBefore } = this;
    const hasResults = level.isRegular() && quarvel.config.results;
    const score = level.isRegular() && scoreComponentStyle.enabled && ScoreComponent({ level });
    return [
      ...(hasResults ? [new StarsComponent({ stars: level.stars })] : []),
      ...(score ? [score] : []),
      ...(boostersBefore ? [BoostersBeforeComponent(boostersBefore)] : []),
    ];
  }

  /** Adds up all overrides that apply, the special ones last. */
  private getFrameStyle(): WindowStyle {
    const { regular, hard, tricky } = levelStartWindowStyle.frame;
    const patches = [
      regular,
      this.options.styles,
      this.isHardLevel() ? hard : undefined,
      this.level.isTricky() ? tricky : undefined,
    ];
    const style = overrideStyles(windowStyle, {}, { copy: true });
    for (const patch of patches) if (patch) overrideStyles(style, patch);
    return style;
  }

  private choose<T>(looks: ByDifficulty<T>, exists?: (look: T) => unknown): T {
    return byDifficulty(this.level, this.isHardLevel() ? looks : { ...looks, hard: undefined }, exists);
  }

  private isHardLevel(): boolean {
    return this.level.isHard() && !this.level.episode.isDailyLevel();
  }

  private getTitle(): TitleOptions {
    return { text: this.getTitleText(), font: this.getTitleFont(), toReplace: { levelNo: this.getLevelNo() } };
  }

  /** Returns the displayed level number. After the last episode, old levels are played again under new numbers. */
  private getLevelNo(): number | string {
    const { level } = this;
    if (level.isCurrentLevel()) return quarvel.user.getVirtualDisplayLevel();
    return level.isRegular() || level.episode.isBonusWorldLevel() ? level.getHumanReadableNumber() : '';
  }

  private getTitleText(): string {
    const { level } = this;
    if (level.episode.isDailyCup()) return 'messages:DailyCup.title';
    if (this.isHardLevel()) return 'messages:message.hardLevel';
    if (level.isTricky()) return 'messages:message.trickyLevel';
    if (level.episode.isDailyLevel()) return 'messages:DailyLevelWindow.title';
    const isWaitingForLevels = quarvel.metha.hasLevelMap() && quarvel.user.isPassedAll() && level.isCurrentLevel();
    return `messages:LevelStartWindow.${isWaitingForLevels ? 'ComingSoonTitle' : 'title'}`;
  }

  private getTitleFont(): FontStyle | undefined {
    const { regular, ...special } = levelStartWindowStyle.titleFonts;
    const fonts = this.level.episode.isDailyCup() ? { regular } : { regular, ...special };
    const font = FONTS[this.choose(fonts, (name) => FONTS[name])] ?? FONTS.WINDOW_TITLE_TEXT!;
    return this.isHardLevel() ? (FONTS.BOOSTER_BEFORE_HARD_LEVEL_TITLE ?? font) : font;
  }
}
