import { styleTable } from '../../core/styles/styles';

/** Places are measured from the left end of a row and from its middle. */
export interface RowStyle {
  width: number;
  height: number;
  /** So many of the first ones get a cup, the others a number. */
  place: { x: number; icons: number };
  avatar: { x: number; scale: number };
  name: { x: number; width: number; length: number };
  prize: { x: number; height: number };
  /** Pictures of what the first ones win, the best first. Each game has its own. */
  prizes: string[];
  amount: {
    x: number;
    width: number;
    height: number;
    icon: { x: number; height: number };
    text: { x: number; width: number };
  };
  /** Where counted medals stand in place of an amount. */
  medal?: { height: number; width: number; iconMargin: number; margin: number };
}

/** Each table has its own: a game may change one of them. */
const usual = (): RowStyle => ({
  width: 680,
  height: 70,
  place: { x: 56, icons: 3 },
  avatar: { x: 150, scale: 0.5 },
  name: { x: 290, width: 200, length: 12 },
  prize: { x: 464, height: 70 },
  prizes: [],
  amount: { x: 604, width: 140, height: 56, icon: { x: 28, height: 44 }, text: { x: 92, width: 80 } },
});

export const rowStyle = styleTable('Row', usual());

export const leadersRowStyle = styleTable<RowStyle>('LeadersRow', {
  ...usual(),
  name: { x: 360, width: 280, length: 16 },
  amount: { ...usual().amount, text: { x: 70, width: 120 } },
});

export const dailyCupRowStyle = styleTable<RowStyle>('DailyCupRow', usual());

export const dailyCupLeadersRowStyle = styleTable<RowStyle>('DailyCupLeadersRow', {
  ...usual(),
  place: { x: 36, icons: 0 },
  avatar: { x: 96, scale: 0.5 },
  name: { x: 240, width: 200, length: 12 },
  amount: { ...usual().amount, x: 514, width: 320, height: 60 },
  medal: { height: 40, width: 50, iconMargin: 2, margin: 4 },
});
