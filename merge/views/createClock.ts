import { type Size, Sprite } from '../../engine';
import { createScale9Sprite } from '../../framework/ui/sprites/createScale9Sprite';
import { type CountDownStyle, CountDownView, type ShownCountDown } from '../../framework/ui/widgets/CountDownView';

interface ClockStyle extends Size, Pick<CountDownStyle, 'font' | 'showHours'> {
  /** Pictures of the plate and of what stands at its left end. */
  plate: string;
  picture: string;
  /** From the plate's left end to the middle of the picture. */
  icon: number;
  /** How far the time makes room for the picture. */
  textX: number;
}

/** Time that runs out, on a plate with a picture. */
export function createClock(countDown: ShownCountDown, style: ClockStyle): CountDownView {
  const { width, height, plate, picture, icon, textX, ...text } = style;
  const background = createScale9Sprite(plate);
  background.setContentSize(width, height);
  const clock = new CountDownView(countDown, {
    ...text,
    background_content: background,
    timerPosition: { x: textX, y: 0 },
  });
  const sprite = new Sprite(picture);
  sprite.setPosition(icon, height / 2);
  clock.addChild(sprite);
  return clock;
}
