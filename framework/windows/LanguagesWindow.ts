import { type ByMode, forMode, type Node, type Point, Sprite } from '../../engine';
import { Messages } from '../core/Messages';
import { playerActivity } from '../core/platform/playerActivity';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { bundles, type FontDescriptor } from '../resources/bundles';
import { Button } from '../ui/buttons/Button';
import { GridLayout } from '../ui/layout/GridLayout';
import { Window } from '../ui/window/Window';
import { type PlateStyle, putOnPlate } from './putOnPlate';

addFonts({
  LANGUAGE_TEXT: { size: 45, color: COLORS.DARK_TEXT_COLOR },
  LANGUAGE_SELECTED_TEXT: { size: 45, color: COLORS.WHITE },
});

export const languagesWindowStyle = styleTable('LanguagesWindow', {
  button: { width: 350, height: 115, padding: { x: 5 } },
  /** Padding of the current language, which has a check mark. */
  selectedPadding: { x: 44 },
  /** Offset of the names from the middle. */
  textOffset: undefined as Point | undefined,
  contentOffsetY: -34,
  bg: undefined as PlateStyle | undefined,
  check: { x: { align: 'left' as const, dx: 8 }, y: { align: 'center' as const } },
  margin: 20,
  columns: [2, 3, 3] as ByMode<number>,
});

/** Letters that only the window's own font is sure to have. */
const EASTERN = /[\u3000-\ud7af]/;

/** Lists the game's languages, each by its own name. */
export class LanguagesWindow extends Window {
  protected override listBundles(): string[] {
    return ['languageswindow'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'languageswindow',
      title: 'messages:Language',
      content: () => this.createContent(),
      contentOffsetY: languagesWindowStyle.contentOffsetY,
    });
  }

  private createContent(): Node {
    const { margin, columns, bg } = languagesWindowStyle;
    const buttons = quarvel.settings.getAvailableLanguages().map((language) => this.createButton(language));
    const grid = new GridLayout(buttons, { columns: forMode(columns), margin: { x: margin, y: margin } });
    return putOnPlate(grid, bg);
  }

  private createButton(language: string): Button {
    const { button: size, selectedPadding, textOffset, check } = languagesWindowStyle;
    const frame = (name: string) => `@languageswindow#frame#${name}`;
    const isCurrent = language === quarvel.settings.language;
    const font = isCurrent ? FONTS.LANGUAGE_SELECTED_TEXT : FONTS.LANGUAGE_TEXT;
    const letters = bundles.languageswindow?.urls.letters_ttf as FontDescriptor | undefined;
    const button = new Button({
      ...size,
      ...(isCurrent && { padding: selectedPadding }),
      button_png: frame(isCurrent ? 'buttonbg_on_png' : 'buttonbg_png'),
      button_on_png: frame('buttonbg_on_png'),
      text: `messages:${language}`,
      contentOffset: textOffset,
      font: EASTERN.test(Messages.get(language)) ? { ...font, font: letters } : font,
      filter: () => !isCurrent,
      onClicked: () => this.choose(language),
    });
    if (!isCurrent) return button;
    const mark = new Sprite(frame('buttoncheck_png'));
    button.addChild(mark);
    mark.setPositionRound(check);
    return button;
  }

  /** Changes the language and recreates the scene with the new texts. A level that has cost a life goes on instead. */
  private choose(language: string): void {
    const { metha, settings } = quarvel;
    metha.distract({
      focus: 'LanguageChanged',
      action: (next) => {
        settings.setLanguage(language);
        // Marks the choice at once: its texts and fonts can take seconds to load.
        this.rebuild();
        // The next start needn't ask whether to return to the device's language.
        DataLoader.save(DataLoaderTypes.LOCALIZATION_MANAGER, 1);
        Messages.preload(language, () => {
          this.close();
          if (quarvel.environment.isInLevel()) {
            if (quarvel.lives) next();
            else metha.wantsToPlay(next);
            return;
          }
          // Word games have levels in each language.
          if (quarvel.config.type === 'board') levels.episodes.reset();
          // Saves the camera's position for the new scene.
          playerActivity.ignore(() => levels.currentGame?.storeSave());
          levels.currentGame?.stop();
          metha.gotoMainScene(next);
        });
      },
    });
  }
}
