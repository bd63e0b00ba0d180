import type { ByMode, Placement, Point } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';

const place = (dx: number): Placement => ({ x: { align: 'left', dx }, y: { align: 'top', dy: -140 } });

export const gunStyle = styleTable('GunView', {
  size: { width: 100, height: 150 },
  position: [place(50), place(60), place(60)] as ByMode<Placement>,
  scale: 1 as ByMode<number>,
  /** Image behind the animation. */
  background: undefined as string | undefined,
  spine: '@boosters#json#gun_animation_json',
  spineScale: 1,
  hoverAnimation: '@boosters#json#gun_hover_json',
  /** Place of the animation for a shot, if it moves. */
  actionPosition: undefined as Point | undefined,
  /** Places of the badges within the view. */
  price: [
    { x: 50, y: -16 },
    { x: 50, y: -16 },
    { x: 50, y: -16 },
  ] as ByMode<Placement>,
  amount: [
    { x: 108, y: 76 },
    { x: 108, y: 86 },
    { x: 108, y: 86 },
  ] as ByMode<Placement>,
  sound: { delay: 1 },
  priceBackground: { x: 32, y: 4, minHeight: 70 },
});

/** Scale of the gun's badges. */
export const BADGE_SCALE = 0.6;
/** Delay of the badges after the gun's appearance. */
export const BADGE_DELAY_SECONDS = 1.5;
