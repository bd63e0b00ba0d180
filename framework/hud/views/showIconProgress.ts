import {
  call,
  delay,
  ease,
  easeIn,
  fadeIn,
  moveTo,
  type Node,
  removeSelf,
  scaleTo,
  sequence,
  show,
  skewTo,
  spawn,
} from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { Spine } from '../../ui/spine/Spine';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { sideBarIconStyle } from './sideBarStyles';

/** Shows a gain beside an icon, towards the middle of the screen, and moves it into the icon. */
export function showIconProgress(icon: Node, amount: number, animation?: string): void {
  const { text, figure } = sideBarIconStyle.progress;
  const isLeft = icon.x < icon.parent!.width / 2;
  const [x, y] = [icon.width / 2, icon.height / 2];
  const add = (node: Node, offset: number) => {
    node.setPosition(x + (isLeft ? offset : -offset), y);
    icon.addChild(node, -1);
  };

  const label = generateTTFText(`+${amount}`, FONTS.SIDEBAR_ICON_PROGRESS_TEXT!);
  label.opacity = 0;
  add(label, text.offsetX);
  const appear = sequence(spawn(fadeIn(0.25), scaleTo(0.25, 1.15)), scaleTo(0.1, 1));
  const flyIn = ease(spawn(skewTo(0.2, -10, 0), moveTo(0.2, x, y)), easeIn(2));
  label.runAction(sequence(delay(1.5), appear, delay(0.3), skewTo(0.2, 10, 0), flyIn, removeSelf()));
  const { baseScale = 1 } = icon;
  icon.runAction(sequence(delay(2.5), scaleTo(0.2, 1.1 * baseScale), scaleTo(0.2, baseScale)));

  if (!animation) return;
  const star = new Spine(animation);
  star.visible = false;
  add(star, figure.offsetX);
  const play = call(() => star.setAnimation(0, 'animation', false));
  const starFlight = ease(spawn(skewTo(0.22, -10, 0), moveTo(0.3, x, y)), easeIn(2));
  star.runAction(sequence(delay(1.2), show(), play, delay(0.9), skewTo(0.2, 10, 0), starFlight, removeSelf()));
}
