import { Sprite } from '../../engine';
import { bySource } from '../core/platform/bySource';
import { FONTS } from '../core/styles/FONTS';
import { Button } from '../ui/buttons/Button';
import { Layout } from '../ui/layout/Layout';
import { generateTTFText } from '../ui/text/generateTTFText';
import { settingsWindowStyle } from './settingsWindowStyle';

/** Creates a wide button of the settings with the caption and icon of its kind. */
export function createSettingsButton(
  kind: keyof typeof settingsWindowStyle.controls,
  text: string,
  onClicked: () => void,
): Button {
  const { button, controls, font, noCaption, iconMargin } = settingsWindowStyle;
  const { images, height = button.height, iconY = 0 } = controls[kind];
  const icon = createIcon(kind);
  const caption = icon && noCaption ? undefined : generateTTFText(text, FONTS[font]!);
  const content = new Layout([icon, caption], { margin: iconMargin });
  if (icon) icon.y += iconY;
  return new Button({
    width: button.width,
    height,
    button_images: Button.Images[images],
    // Only names the button; `content` is displayed.
    text,
    content,
    onClicked,
  });
}

function createIcon(kind: keyof typeof settingsWindowStyle.controls): Sprite | undefined {
  const { icon, iconScale = 1 } = settingsWindowStyle.controls[kind];
  const image = typeof icon === 'object' ? bySource(icon) : icon;
  if (!image) return undefined;
  const sprite = new Sprite(image);
  sprite.setScale(iconScale);
  return sprite;
}
