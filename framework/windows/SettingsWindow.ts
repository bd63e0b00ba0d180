import { type Node, Sprite } from '../../engine';
import { gameHas } from '../core/config/features';
import { bySource } from '../core/platform/bySource';
import { openLink } from '../core/platform/openLink';
import { playerActivity } from '../core/platform/playerActivity';
import { findSource } from '../core/platform/sources';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { Button } from '../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { Window } from '../ui/window/Window';
import { addCaption } from './addCaption';
import { createSettingsButton } from './createSettingsButton';
import { canVibrate, createEffectsSwitch, createGiveUpButton, createUserId } from './levelSettings';
import { putOnPlate } from './putOnPlate';
import { settingsWindowStyle } from './settingsWindowStyle';

type Switch = 'Sound' | 'Music' | 'Vibro';
const settingOf = { Sound: 'sound', Music: 'music', Vibro: 'vibro' } as const;
/** A missing row is skipped. */
export type Row = Node | false | undefined;

const icon = (name: string): Node =>
  new Sprite(`@${name.startsWith('vibro') ? 'levelwindows' : 'buttons_main'}#frame#${name}_png`);

/** Settings: sound, music, language, and options of the platform. */
export class SettingsWindow extends Window {
  /** Overridden by the window for players with a platform login. */
  protected createSocialRows(): Row[] {
    return [];
  }

  protected override listBundles(): string[] {
    return canVibrate() ? ['levelwindows'] : [];
  }

  protected override onWindowLoaded(): void {
    const { title, rowMargin, padding, bg, contentOffsetY } = settingsWindowStyle;
    const rows = new Layout(this.createRows(), { direction: TOP_TO_BOTTOM, margin: rowMargin, padding });
    super.onWindowLoaded({
      name: 'settingswindow',
      title: title ? 'messages:SettingsWindow.title' : undefined,
      content: putOnPlate(rows, bg),
      contentOffsetY,
    });
  }

  /** Returns the rows from top to bottom. */
  private createRows(): Row[] {
    const { margin, button } = settingsWindowStyle;
    const names: Switch[] = ['Sound', 'Music', ...(canVibrate() ? (['Vibro'] as const) : [])];
    const width = (button.width - margin * (names.length - 1)) / names.length;
    const switches = new Layout(
      names.map((name) => this.createSwitch(name, width)),
      { margin },
    );
    const isInLevel = quarvel.environment.isInLevel();
    const canChoose = quarvel.settings.getAvailableLanguages().length > 1 && !isInLevel;
    return [
      switches,
      createEffectsSwitch(),
      this.withCaption(canChoose && this.createLanguageButton(), 'messages:Language'),
      ...this.createSocialRows(),
      this.withCaption(this.createCommunityButton(), 'messages:Help'),
      this.withCaption(!isInLevel && this.createSupportButton(), 'messages:SupportButton'),
      createGiveUpButton(() => this.close()),
      createUserId(),
    ];
  }

  /** Some games have captions above the buttons. */
  protected withCaption(control: Row, text: string): Row {
    return control && gameHas('settingCaptions') ? addCaption(control, text) : control;
  }

  /** Creates a switch that follows the setting, also when it is changed elsewhere. */
  private createSwitch(name: Switch, width: number): Button {
    const { settings } = quarvel;
    const key = settingOf[name];
    const { height, images, iconY } = settingsWindowStyle.toggle;
    const draw = (state: string) => {
      const box = new Layout([icon(`${key}_${state}`)]);
      box.children[0]!.y += iconY;
      return box;
    };
    const button = new Button({
      width,
      height,
      button_images: Button.Images[images],
      content: draw('on'),
      contentOff: draw('off'),
      onClicked: () => settings[`toggle${name}`](),
    });
    const update = () => button.setBright(settings[key]);
    settings[`onChange${name}Listener`] = button.createListener(update);
    update();
    return button;
  }

  private createLanguageButton(): Button {
    const onClicked = () => {
      quarvel.windows.open('LanguagesWindow');
      this.close();
    };
    return createSettingsButton('language', 'messages:Language', onClicked);
  }

  private createCommunityButton(): Button | undefined {
    if (findSource().noHelp) return undefined;
    const page = bySource(quarvel.config.helpURL ?? {});
    return page ? createSettingsButton('help', 'messages:Help', () => openLink(page)) : undefined;
  }

  /** Opens the chat with the support team. */
  private createSupportButton(): Button | undefined {
    const { chat, metha } = quarvel;
    if (findSource().noSupport || !chat.isAvailable()) return undefined;
    const onClicked = () =>
      metha.distract({
        focus: 'ChatScene',
        action: (next) => {
          this.close();
          // Saves the camera's position for the way back.
          playerActivity.ignore(() => levels.currentGame?.storeSave());
          levels.currentGame?.stop();
          quarvel.scenes.open('ChatScene', [chat], next);
        },
      });
    const button = createSettingsButton('support', 'messages:SupportButton', onClicked);
    button.setMarkVisible(chat.hasUnread());
    return button;
  }
}
