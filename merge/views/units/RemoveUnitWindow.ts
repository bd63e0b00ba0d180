/*
 * Shows a picture of one unit, a question and two buttons, and removes the unit only when the red
 * button is clicked. Window loading passes a callback that stacks these three parts from top to
 * bottom. Both buttons end by closing the window; the red one first plays the destruction and
 * takes the unit out of the model.
 */
import { forMode, type Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { Unit } from '../../model/Unit';
import { getStillUnitImage } from './getUnitImage';
import { getUnitStyles } from './getUnitStyles';

export const removeUnitWindowStyle = styleTable('RemoveUnitWindow', {
  margin: 30,
  picture: {
    size: { width: 300, height: 260 },
    box: { width: 180, height: 180, maxScale: 1.7 },
    image: { y: -30 },
    ground: { x: 10, y: -40 },
  },
  buttonMargin: 40,
});

/** Asks for confirmation before a unit is removed for good. */
export class RemoveUnitWindow extends Window {
  constructor(private readonly unit: Unit) {
    // The `unit` field is assigned only after this call returns, so nothing that the base
    // constructor runs can read it.
    super();
  }

  protected override onWindowLoaded(): void {
    const { margin } = removeUnitWindowStyle;
    super.onWindowLoaded({
      name: 'RemoveUnitWindow',
      title: 'messages:RemoveUnitWindow.title',
      // Passed as a function, so the picture and the buttons are built when the base class asks
      // for them, not while these options are put together.
      content: () =>
        new Layout([this.createPicture(), createQuestion(), this.createButtons()], {
          direction: TOP_TO_BOTTOM,
          margin,
        }),
    });
  }

  private createPicture(): Node {
    const { size, box, image: place, ground: groundPlace } = removeUnitWindowStyle.picture;
    const ground = new Sprite('@merge#frame#stand_ground');
    const frame = ground.applyStyles({ size });
    frame.setAnchorPoint2();
    // Adds to the position the ground already has instead of replacing it: 10 to the right and 40
    // down.
    ground.setPosition(ground.x + groundPlace.x, ground.y + groundPlace.y);
    const image = getStillUnitImage(this.unit);
    const { anchorX, anchorY } = getUnitStyles(this.unit);
    fitToBox(image, box);
    // The anchor is the point where the unit stands, so units of different shapes stand on the
    // same spot. In a frame of 300 by 260 that spot is (150, 100), because the place is 30 below
    // the middle.
    image.setAnchorPoint(anchorX, anchorY);
    image.setPosition(frame.width / 2, frame.height / 2 + place.y);
    frame.addChild(image);
    return frame;
  }

  private createButtons(): Node {
    const { button_red, button_green } = Button.Images;
    const yes = new Button({
      ...windowSizes.button,
      button_images: button_red,
      text: 'messages:Yes',
      onClicked: () => this.remove(),
    });
    const no = new Button({
      ...windowSizes.button,
      button_images: button_green,
      text: 'messages:No',
      onClicked: () => this.close(),
    });
    return new Layout([yes, no], { margin: removeUnitWindowStyle.buttonMargin });
  }

  private remove(): void {
    const { unit } = this;
    // Must come first: the slot that UnitView fills plays its effect on the view's parent, so the
    // view must still be attached. UnitView.onDeletePressed makes these two calls in the same
    // order.
    unit.onDestruction();
    unit.remove(true);
    this.close();
  }
}

/**
 * Defined below the class that uses it. This works because the class calls it only when a window
 * builds its content, after the module has been evaluated.
 */
const createQuestion = (): Node =>
  createParagraph('messages:RemoveUnitWindow.text', FONTS.DARK_TEXT!, { width: forMode(windowSizes.contentWidth) });
