import type { Shade } from '../draw/palette';

/** Colours and plants of a terrain. */
export interface Terrain {
  /** The two ground colours, which alternate like a chessboard. */
  ground: Shade;
  /** Colour of blades, ripples and specks on the ground. */
  mark: string;
  light: string;
  growth: 'grass' | 'snow' | 'clover' | 'ripples' | 'reeds';
  /** Colours of the cliffs. */
  cliff: Shade;
  /** Colour of the ground between cliff and water. */
  strand: string;
  /** Colours of the thin fog over land that can be conquered. For snowy land, where white fog wouldn't be visible. */
  mist?: Shade;
}

/** All terrains. `tiles_green` is the bundle of `green`. */
export const terrains: Record<string, Terrain> = {
  green: {
    ground: ['#a8e05c', '#98d54e'],
    mark: '#6cb53a',
    light: '#c9f283',
    growth: 'grass',
    cliff: ['#dca064', '#8f5c37'],
    strand: '#f7e3a8',
  },
  ice: {
    ground: ['#f3faff', '#e0effb'],
    mark: '#b3d0ea',
    light: '#ffffff',
    growth: 'snow',
    cliff: ['#b9d7f2', '#6389bd'],
    strand: '#eefaff',
    mist: ['#8fb4e6', '#6d93d0'],
  },
  purple: {
    ground: ['#c8a4f2', '#b892e8'],
    mark: '#8d5fd0',
    light: '#e3ccff',
    growth: 'clover',
    cliff: ['#a274c0', '#5d3d86'],
    strand: '#ecd0f2',
  },
  sand: {
    ground: ['#f9e2a2', '#f2d58c'],
    mark: '#d8ab5f',
    light: '#fff3cf',
    growth: 'ripples',
    cliff: ['#e0955a', '#a05a38'],
    strand: '#fff0c4',
  },
  blue: {
    ground: ['#8fe6d8', '#79d9d0'],
    mark: '#35a3ad',
    light: '#c8fbf0',
    growth: 'reeds',
    cliff: ['#6db2c4', '#2f6587'],
    strand: '#d9f6e4',
  },
};
