import { radial, vertical } from '../../draw/gradients';
import { star } from '../people/tools';
import type { Draw } from '../rig/figure';

/**
 * Small soft drawings around (0, 0) that all effects consist of. Most are white, and get their colour from the part's
 * tint, so that effects share one image.
 */

export const glow: Draw = () =>
  `<circle r="60" fill="${radial([
    { color: '#fff', opacity: 1 },
    { at: 0.3, color: '#fff', opacity: 0.62 },
    { at: 0.65, color: '#fff', opacity: 0.18 },
    { color: '#fff', opacity: 0 },
  ])}"/>`;

export const puff: Draw = () =>
  `<circle r="32" fill="${radial(['#ffffff', { at: 0.6, color: '#f4f0ff' }, '#d9d4f2'], { x: 0.4, y: 0.3, radius: 0.75 })}"/>`;

export const sparkle: Draw = () =>
  `<circle r="14" fill="${radial([
    { color: '#fff', opacity: 0.3 },
    { color: '#fff', opacity: 0 },
  ])}"/>` +
  '<path d="M0 -22C1.5 -6 6 -1.5 22 0C6 1.5 1.5 6 0 22C-1.5 6 -6 1.5 -22 0C-6 -1.5 -1.5 -6 0 -22Z" fill="#fff"/>';

/** A ring on the ground. */
export const ring: Draw = () =>
  `<ellipse rx="80" ry="46" fill="${radial([
    { at: 0.55, color: '#fff', opacity: 0 },
    { at: 0.86, color: '#fff', opacity: 0.85 },
    { color: '#fff', opacity: 0 },
  ])}"/>`;

/** A beam that widens upwards. */
export const ray: Draw = () =>
  `<path d="M-5 0L-24 -150H24L5 0Z" fill="${vertical({ color: '#fff', opacity: 0 }, { at: 0.45, color: '#fff', opacity: 0.4 }, { color: '#fff', opacity: 0.85 })}"/>`;

/** Drawings that are shown much larger than they are. They need all colours and steps of opacity to hide bands. */
export const softLights: ReadonlySet<Draw> = new Set([glow, puff, ring, ray]);

export const dot: Draw = () => '<circle r="7" fill="#fff"/>';

export const paper: Draw = () => '<rect x="-7" y="-4.5" width="14" height="9" rx="2" fill="#fff"/>';

export const leaf: Draw = () =>
  `<path d="M-16 0Q-4 -14 16 0Q-4 12 -16 0Z" fill="${vertical('#b4ec6a', '#4fa63c')}"/><path d="M-12 0H10" stroke="#3c8a30" stroke-width="2" stroke-linecap="round"/>`;

export const chip: Draw = () => `<path d="M-10 3L-6 -6L9 -4L11 4Z" fill="${vertical('#f2c78a', '#b97a48')}"/>`;

export const goldStar: Draw = () =>
  `<path d="${star(0, 1, 25, 12)}Z" fill="#e08f1c" stroke="#e08f1c" stroke-width="9" stroke-linejoin="round"/>` +
  `<path d="${star(0, -1, 24, 12)}Z" fill="${vertical('#fff0a0', '#ffc021')}" stroke="${vertical('#fff0a0', '#ffc021')}" stroke-width="6" stroke-linejoin="round"/>`;

export const goldCoin: Draw = () =>
  '<circle cy="2" r="24" fill="#c97a14"/>' +
  `<circle r="24" fill="${vertical('#ffe98a', '#ffb821')}"/><circle r="14" fill="none" stroke="#e8992a" stroke-width="3.5"/>` +
  `<path d="M-9 8V-2M0 8V-2M9 8V-2M-12 -5L0 -12L12 -5ZM-12 10H12" fill="#e8992a" stroke="#e8992a" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`;

export const bolt: Draw = () =>
  `<path d="M6 -34L-20 4H-3L-9 34L20 -8H3Z" fill="${vertical('#fff27a', '#ff9a2c')}" stroke="#d9601a" stroke-width="5" stroke-linejoin="round" paint-order="stroke"/>`;

/** Colours for effects with many parts. */
export const GOLD = ['ffe27a', 'fff6c8', 'ffc93c'];
export const GAY = ['ff6b7d', '62c3ff', 'ffe27a', '9be15d', 'c79bff'];
