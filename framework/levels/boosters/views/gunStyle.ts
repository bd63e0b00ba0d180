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
  spineScale: 1 as ByMode<number>,
  spinePosition: { x: { align: 'center' }, y: { align: 'center' } } as ByMode<Placement>,
  hoverAnimation: '@boosters#json#gun_hover_json',
  hoverOffset: { x: 0, y: 0 },
  /** True to lower the gun by the empty band below the scene on narrow screens. */
  useSceneDelta: false,
  /** Start of hints that fly from the gun, within the view. */
  flyHintStartPos: undefined as Point | undefined,
  /** A shot. Without an animation here, word games play another one on upright screens than elsewhere. */
  attack: { animation: undefined as ByMode<string> | undefined, sound: '@boosters#url#gun_bombing_effect' },
  /** True when the gun sinks by its own height after a shot. */
  sinksAfterShot: false,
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
  /** `fitTo` is the largest width, 0.9 of the gun by default. */
  priceText: { fitTo: undefined as number | undefined, takesTaps: true },
  /** Text above the price on some platforms, such as "Take", with its scale on upright screens. */
  priceLabel: undefined as { text: string; y: ByMode<number>; mobileScale: number } | undefined,
  /** Background of the number of shots. `scale9` stretches it around the number. */
  amountBackground: { image: '@boosters#frame#booster_amount_bg_png', scale: 1, scale9: false },
});

/** Scale of the gun's badges. */
export const BADGE_SCALE = 0.6;
/** Delay of the badges after the gun's appearance. */
export const BADGE_DELAY_SECONDS = 1.5;
