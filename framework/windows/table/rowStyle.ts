import { styleTable } from '../../core/styles/styles';

/** Places are measured from the left end of a row and from its middle. */
export const rowStyle = styleTable('Row', {
  width: 680,
  height: 70,
  place: { x: 56, icons: 3 },
  avatar: { x: 150, scale: 0.5 },
  name: { x: 290, width: 200, length: 12 },
  prize: { x: 464, height: 70 },
  /** What the first ones get, the best first. */
  prizes: [] as string[],
  amount: { x: 604, width: 140, height: 56, icon: { x: 28, height: 44 }, text: { x: 92, width: 80 } },
});
