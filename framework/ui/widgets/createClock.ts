import { type Size, Sprite } from '../../../engine';
import { createPlate } from '../sprites/createPlate';
import { type CountDownStyle, CountDownView, type ShownCountDown } from './CountDownView';

interface ClockStyle extends Size, Pick<CountDownStyle, 'font' | 'showHours'> {
  /** Textures of the plate and of the icon at its left end. */
  plate: string;
  image: string;
  /** Distance from the plate's left end to the middle of the icon. */
  icon: number;
  /** Shifts the time to the right, so that the icon doesn't cover it. */
  textX: number;
}

/** Creates a countdown on a plate with an icon. */
export function createClock(countDown: ShownCountDown, style: ClockStyle): CountDownView {
  const { width, height, plate, image, icon, textX, ...text } = style;
  const background = createPlate(plate, { width, height });
  const clock = new CountDownView(countDown, {
    ...text,
    background_content: background,
    timerPosition: { x: textX, y: 0 },
  });
  const sprite = new Sprite(image);
  sprite.setPosition(icon, height / 2);
  clock.addChild(sprite);
  return clock;
}
