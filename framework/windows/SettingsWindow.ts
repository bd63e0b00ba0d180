import { type Node, Sprite } from '../../engine';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { quarvel } from '../quarvel';
import { Button } from '../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { generateTTFText } from '../ui/text/generateTTFText';
import { Window } from '../ui/window/Window';

export const settingsWindowStyle = styleTable('SettingsWindow', {
  toggle: { width: 270, height: 138 },
  language: { width: 560, height: 138 },
  /** Between the rows, between the buttons of a row, and between an icon and its caption. */
  rowMargin: 26,
  margin: 20,
  iconMargin: 18,
  padding: { x: 40, top: 10 },
  contentOffsetY: -34,
});

type Switch = 'Sound' | 'Music';

const icon = (name: string): Node => new Sprite(`@buttons_main#frame#${name}_png`);

/** Sound, music and language. */
export class SettingsWindow extends Window {
  protected override onWindowLoaded(): void {
    const { rowMargin, margin, padding, contentOffsetY } = settingsWindowStyle;
    const switches = new Layout([this.createSwitch('Sound'), this.createSwitch('Music')], { margin });
    const canChoose = quarvel.settings.getAvailableLanguages().length > 1;
    const rows = [switches, canChoose && this.createLanguageButton()];
    super.onWindowLoaded({
      name: 'settingswindow',
      title: 'messages:SettingsWindow.title',
      content: new Layout(rows, { direction: TOP_TO_BOTTOM, margin: rowMargin, padding }),
      contentOffsetY,
    });
    quarvel.audio.playSound('@main#url#window_effect');
  }

  /** Bright while it is on, whoever has switched it. */
  private createSwitch(name: Switch): Button {
    const { settings } = quarvel;
    const key = name === 'Sound' ? 'sound' : 'music';
    const button = new Button({
      ...settingsWindowStyle.toggle,
      button_images: Button.Images.button_green,
      content: icon(`${key}_on`),
      contentOff: icon(`${key}_off`),
      onClicked: () => settings[`toggle${name}`](),
    });
    const update = () => button.setBright(settings[key]);
    settings[`onChange${name}Listener`] = button.createListener(update);
    update();
    return button;
  }

  private createLanguageButton(): Button {
    const caption = generateTTFText('messages:Language', FONTS.BUTTON_TEXT!);
    return new Button({
      ...settingsWindowStyle.language,
      button_images: Button.Images.button_blue,
      content: new Layout([icon('language_icon'), caption], { margin: settingsWindowStyle.iconMargin }),
      onClicked: () => {
        quarvel.windows.open('LanguagesWindow');
        this.close();
      },
    });
  }
}
