import { styleTable } from '../../framework/core/styles/styles';

/** Small buttons inside other things, such as the one that opens a piece of fog. */
export const CommonButtons = styleTable('CommonButtons', {
  width: 200,
  height: 74,
  /** Between icon and text. */
  margin: 4,
  padding: { left: 20, right: 20, top: 5, bottom: 10 },
  contentOffset: { x: 0, y: 0 },
  fitTo: false,
});
