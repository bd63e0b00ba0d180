import type { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, listPictureBundles, type PictureStyle } from '../../../ui/spine/createPicture';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import { type HeroChanges, HeroView } from '../../windows/parts/HeroView';

export const dailyLevelWindowStyle = styleTable('DailyLevelWindow', {
  content: { margin: 54, padding: { x: 30, top: 30 } },
  text: { width: 540 },
  button: { width: 200, height: 100 },
  /** A portrait in a frame, and beside it the label of the prize. */
  frame: { width: 250, height: 350, image: undefined as string | undefined },
  portrait: { json: '@hero#json#hero_json', idle: 'coming_soon' } as PictureStyle,
  label: { picture: undefined as PictureStyle | undefined, rotation: -15 },
  row: { margin: 60 },
  /** A hero beside the window. */
  hero: undefined as HeroChanges | undefined,
});

/** Shows the prizes of the level of the day before it starts. */
export class DailyLevelWindow extends Window {
  protected override listBundles(): string[] {
    const { portrait, label } = dailyLevelWindowStyle;
    return ['hero', ...listPictureBundles(portrait), ...listPictureBundles(label.picture)];
  }

  protected override onWindowLoaded(): void {
    const { content, text: style, button, row, hero } = dailyLevelWindowStyle;
    // One victory is left to take part in the draw.
    const text = createParagraph(
      'messages:DailyLevelWindow.text',
      FONTS.WINDOW_TEXT!,
      { width: style.width },
      { left: 1 },
    );
    const pictures = new Layout([createPortrait(), createLabel()], row);
    super.onWindowLoaded({
      sound: false,
      name: 'dailylevelwindow',
      title: 'messages:DailyLevelWindow.title',
      content: new Layout([pictures, text], { direction: TOP_TO_BOTTOM, ...content }),
      button: { ...button, text: 'messages:Play', onPressed: () => this.close() },
    });
    if (hero) this.addChild(new HeroView(hero), 1);
  }
}

function createPortrait(): Node | undefined {
  const { frame: style, portrait } = dailyLevelWindowStyle;
  const figure = createPicture(portrait);
  if (!figure || !style.image) return figure;
  const frame = createPlate(style.image, style);
  frame.put(figure);
  return frame;
}

function createLabel(): Node | undefined {
  const { picture, rotation } = dailyLevelWindowStyle.label;
  const label = picture && createPicture(picture);
  if (label) label.rotation = rotation;
  return label;
}
