import { styleTable } from '../../framework/core/styles/styles';

/** Small buttons on map objects, such as the one that unlocks fog. */
export const CommonButtons = styleTable('CommonButtons', {
  width: 200,
  height: 74,
  /** Gap between icon and text. */
  margin: 4,
  padding: { left: 20, right: 20, top: 5, bottom: 10 },
  contentOffset: { x: 0, y: 0 },
  fitTo: false,
});
