import { styleTable } from '../../core/styles/styles';

export interface PrizeStyle {
  icon: string;
  /** A ribbon behind the icon. */
  banner?: string;
  /** Size of the icon as a fraction of the row's height for prizes. */
  scale?: number;
}

/** Style of a row. Positions are relative to its left end and its middle. */
export interface RowStyle {
  width: number;
  height: number;
  /** Image behind the rows of even places, in tables with stripes. */
  bg2?: string;
  /** `icons` is the number of places with a cup. */
  place: { x: number; icons: number };
  avatar: { x: number; scale: number };
  name: { x: number; width: number; length: number };
  prize: { x: number; height: number };
  /** The first prizes, the best first. */
  prizes: readonly PrizeStyle[];
  amount: {
    x: number;
    width: number;
    height: number;
    /** Image of the box behind the amount, and that in the player's own row. */
    bg: string;
    bgYou?: string;
    icon: { x: number; height: number; rotation: number };
    text: { x: number; width: number };
  };
  /** Replaces the amount by counted medals. */
  medal?: { height: number; width: number; iconMargin: number; margin: number };
}

const prize = (name: string) => `@missions#frame#${name}_png`;

/** A function, because games may change the style of one table only. */
const usual = (): RowStyle => ({
  width: 680,
  height: 70,
  bg2: 'row_player_2_png',
  place: { x: 56, icons: 3 },
  avatar: { x: 150, scale: 0.5 },
  name: { x: 290, width: 200, length: 12 },
  prize: { x: 464, height: 70 },
  prizes: [
    { banner: prize('red_banner'), icon: prize('prize'), scale: 0.66 },
    { banner: prize('blue_banner'), icon: prize('prize'), scale: 0.62 },
    { banner: prize('green_banner'), icon: prize('prize'), scale: 0.58 },
    { icon: prize('prize'), scale: 0.58 },
    { icon: prize('prize'), scale: 0.58 },
  ],
  amount: {
    x: 604,
    width: 140,
    height: 56,
    bg: '@main#frame#light_bg_png',
    icon: { x: 28, height: 44, rotation: -10 },
    text: { x: 92, width: 80 },
  },
});

export const rowStyle = styleTable('Row', usual());

export const leadersRowStyle = styleTable<RowStyle>('LeadersRow', {
  ...usual(),
  bg2: undefined,
  prizes: [],
  name: { x: 360, width: 280, length: 16 },
  amount: { ...usual().amount, text: { x: 70, width: 120 } },
});

export const dailyCupRowStyle = styleTable<RowStyle>('DailyCupRow', {
  ...usual(),
  amount: { ...usual().amount, icon: { x: 28, height: 44, rotation: 0 } },
});

export const dailyCupLeadersRowStyle = styleTable<RowStyle>('DailyCupLeadersRow', {
  ...usual(),
  prizes: [],
  place: { x: 32, icons: 0 },
  avatar: { x: 106, scale: 0.5 },
  name: { x: 246, width: 200, length: 12 },
  amount: { ...usual().amount, x: 514, width: 320, height: 60 },
  medal: { height: 40, width: 50, iconMargin: 2, margin: 4 },
});
