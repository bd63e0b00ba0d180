import { type ByMode, forMode, Sprite } from '../../../engine';
import { noop } from '../../core/noop';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { makeControl } from '../../ui/effects/makeControl';
import { VERTICAL } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import type { EdgeOptions } from '../../ui/scene/SceneHud';
import { SceneDecors } from '../../ui/skins/SceneDecors';
import { type ControlButton, ExitControlButton, FullscreenControlButton, MenuControlButton } from '../controlButtons';

export const sceneControlButtonsStyle = styleTable('SceneControlButtonsView', {
  margin: 16,
  /** Distance from the edges of the screen, for each screen mode. */
  right: [20, 20, 20] as ByMode<number>,
  top: 10,
  scale: [1, 1, 1] as ByMode<number>,
  /** On the preview page, which has its own controls. */
  preview: { scale: 0.5, right: 20, top: 10 },
});

interface ButtonOptions {
  logic: ControlButton;
  icon: string;
  body?: string;
  /** True to show a mark for unread chat messages. */
  marksUnread?: boolean;
}

const buttons: ButtonOptions[] = [
  { logic: ExitControlButton, icon: 'back_icon_png', body: 'back_button' },
  { logic: FullscreenControlButton, icon: 'fullscreen_icon_png' },
  { logic: MenuControlButton, icon: 'menu_icon_png', marksUnread: true },
];

/** The round buttons in the upper right corner. */
export class SceneControlButtonsView extends Layout {
  constructor({ offsetY, isAgain }: EdgeOptions) {
    const available = buttons.filter(({ logic }) => logic.isAvailableAtScene());
    super(available.map(createButton), { margin: sceneControlButtonsStyle.margin });
    const { preview, ...normal } = sceneControlButtonsStyle;
    const isPreview = quarvel.environment.isWysiwygScene();
    const { right, top } = isPreview ? preview : { right: forMode(normal.right), top: normal.top };
    if (isPreview) this.setScale(preview.scale);
    this.setPositionRound({ x: { align: 'right', dx: -right }, y: { align: 'top', dy: offsetY - top } });
    // A resize recreates the row, often many times: the messages needn't be loaded again.
    if (!isAgain && available.some(({ marksUnread }) => marksUnread)) quarvel.chat.load(noop, noop);
    makeControl(this, 'SceneControlButtonsView', VERTICAL);
  }
}

function createButton({ logic, icon, body = 'button', marksUnread }: ButtonOptions): Button {
  const frame = (name: string) => `@controlbuttons#frame#${name}`;
  const button = new Button({
    button_png: frame(`${body}_png`),
    button_on_png: frame(`${body}_on_png`),
    content: new Sprite(frame(icon)),
    contentPadding: 0,
    onClicked: () => logic.onClicked(),
  });
  button.baseScale = forMode(sceneControlButtonsStyle.scale);
  button.setScale(button.baseScale);
  const opensMenu = logic === MenuControlButton;
  SceneDecors.add(button, quarvel.skins.getSlot('sceneControlButton', { opensMenu }));
  if (marksUnread) {
    const { bundleLoader, chat, environment } = quarvel;
    // The settings don't offer the chat during a level.
    const update = button.createListener(() => button.setMarkVisible(chat.hasUnread() && !environment.isInLevel()));
    // During the first tutorial, the mark's image may still be loading.
    const showMark = () => bundleLoader.lateSheets.whenHere(update);
    chat.on('unreadChanged', showMark, button);
    showMark();
  }
  return button;
}
