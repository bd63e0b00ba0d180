import type { Node } from '../../../engine';
import { Spine } from '../spine/Spine';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import type { Scale9Kind } from '../sprites/getScale9Insets';
import { buttonStyle } from './buttonStyle';

export type Look = 'normal' | 'pressed' | 'off' | 'alert';

/** Images of the normal, pressed and disabled button. */
export interface ButtonImages {
  button_png?: string;
  button_on_png?: string;
  button_off_png?: string;
}

/** Names of the sets of images that a game gives its buttons. */
export type ButtonImagesName = `${'' | 'small_'}button_${'blue' | 'green'}` | 'button_red';

export interface ButtonAnimations {
  button_animation?: string;
  button_on_animation?: string;
  button_off_animation?: string;
  button_alert_animation?: string;
}

/** The background of a button. */
export interface ButtonLook {
  readonly node: Node;
  show(look: Look): void;
  resize?(width: number, height: number): void;
}

export interface ImageLook extends ButtonLook {
  readonly images: Required<ButtonImages>;
}

export function createImageLook(settings: ButtonImages & { scale9Rect?: Scale9Kind; mirrorX?: boolean }): ImageLook {
  const images = { ...buttonStyle.images };
  for (const key of ['button_png', 'button_on_png', 'button_off_png'] as const)
    images[key] = settings[key] ?? images[key];
  const node = createScale9Sprite(images.button_png, settings.scale9Rect);
  return {
    node,
    images,
    show: (look) => {
      if (look === 'pressed') node.setSpriteFrame(images.button_on_png);
      else node.setSpriteFrame(look === 'off' ? images.button_off_png : images.button_png);
    },
    resize: (width, height) => {
      node.setContentSize(width, height);
      if (settings.mirrorX) node.scaleX = -1;
    },
  };
}

export function createSpineLook(settings: ButtonAnimations & { spine: string; skin?: string }): ButtonLook {
  const node = new Spine(settings.spine);
  if (settings.skin) node.setSkin(settings.skin);
  const { button_animation: normal } = settings;
  const animations = {
    normal,
    pressed: settings.button_on_animation,
    off: settings.button_off_animation,
    alert: settings.button_alert_animation,
  };
  return {
    node,
    show: (look) => {
      const animation = animations[look] ?? normal;
      if (animation) node.setAnimation(0, animation, true);
    },
  };
}
