/*
 * Keeps the measures and places of tooltips in one style table, with two interfaces that describe
 * where a bubble and its arrow go.
 */
import type { Alignment } from '../../../engine';
import { styleTable } from '../../core/styles/styles';

export interface TooltipPlace {
  x: Alignment;
  y: Alignment;
  /** Position of a bubble with rewards. */
  rewards?: { x: Alignment; y: Alignment };
}
/**
 * Rotation is in degrees: 0 belongs to the arrow at the bottom edge, 180 to the top one, and 90
 * and -90 to the left and right ones.
 */
export interface ArrowStyle {
  x: Alignment;
  y: Alignment;
  rotation: number;
}

const center: Alignment = { align: 'center' };

/**
 * The casts after `satisfies` keep the exact keys but widen the entries, so readers of `rewards`
 * in a place must allow for undefined.
 */
export const tooltipStyle = styleTable('Tooltip', {
  content: { padding: 20, offset: { y: -4 } },
  /** Distance from the sides of the scene. */
  bgPadding: 10,
  rewards: { extraWidth: 0, extraHeight: 110, margin: 10 },
  SIZE: {
    short: { width: 360, height: 100 },
    medium: { width: 480, height: 100 },
    long: { width: 600, height: 100 },
  },
  LOCATION: {
    above: { x: center, y: { align: 'top', dy: 60 }, rewards: { x: center, y: { align: 'top', dy: 120 } } },
    below: { x: center, y: { align: 'bottom', dy: -72 }, rewards: { x: center, y: { align: 'bottom', dy: -142 } } },
  } satisfies Record<string, TooltipPlace> as Record<'above' | 'below', TooltipPlace>,
  ARROW: {
    top: { x: center, y: { align: 'top', dy: 20 }, rotation: 180 },
    bottom: { x: center, y: { align: 'bottom', dy: -16 }, rotation: 0 },
    left: { x: { align: 'left', dx: -22 }, y: center, rotation: 90 },
    right: { x: { align: 'right', dx: 22 }, y: center, rotation: -90 },
  } satisfies Record<string, ArrowStyle> as Record<'top' | 'bottom' | 'left' | 'right', ArrowStyle>,
});
