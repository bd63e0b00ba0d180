import { FONTS } from '../../core/styles/FONTS';
import { quarvel } from '../../quarvel';
import { CheckBox } from '../../ui/buttons/CheckBox';
import type { WindowShareBox } from '../../ui/window/windowShare';
import { postShare, type ShareOptions } from '../postShare';

/** Names of the windows in which the player has cleared the check box during this run. */
const unchecked = new Set<string>();

/** Check box at the bottom of a window that posts its content when the window closes. */
export class ShareCheckBox extends CheckBox implements WindowShareBox {
  constructor(
    private readonly options: ShareOptions,
    private readonly window: { name: string; withBg: boolean },
  ) {
    const font = window.withBg ? FONTS.WINDOW_TEXT : FONTS.WHITE_TEXT;
    super({
      label: { text: 'messages:Share', font, clickable: true },
      isSelected: !unchecked.has(window.name),
      onChange: (isSelected) => void (isSelected ? unchecked.delete(window.name) : unchecked.add(window.name)),
    });
  }

  updateState(): void {
    this.setSelected(!unchecked.has(this.window.name));
  }

  onWindowClose(): void {
    if (this.isSelected()) postShare(this.options, () => {});
  }
}

/** Creates the check box when the player can share and no button of the window does the same. */
export function createShareCheckBox(
  options: ShareOptions,
  window: { name: string; withBg: boolean },
  buttons: readonly object[] = [],
): ShareCheckBox | undefined {
  const { flags, social } = quarvel;
  const hasButton = buttons.some((button) => (button as { postsShare?: boolean }).postsShare);
  if (hasButton || flags.noviral || flags.noshares || !social.isLoggedIn()) return undefined;
  return new ShareCheckBox(options, window);
}
