import { Node } from '../../../engine';
import { Messages } from '../../core/Messages';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { createPicture } from '../spine/createPicture';
import { generateOnlyText } from '../text/generateOnlyText';

addFonts({
  WAIT_WINDOW_TEXT: {
    size: 40,
    color: COLORS.WHITE,
    stroke: DECORATORS.IMAGE_FONT_STROKE,
    shadow: DECORATORS.WHITE_TEXT_SHADOW,
  },
});

export const waitWindowStyle = styleTable('WaitWindow', {
  delay: 0.2,
  text: { x: 0, y: 0 },
  /** The shade over an open window. */
  shade: { opacity: 170 },
});

/** Creates the spinner that is shown while the player waits. `text` is the place of its caption. */
export function createSpinner({
  json = '@main#json#wait_json',
  font = FONTS.WAIT_WINDOW_TEXT!,
  text: place = waitWindowStyle.text,
} = {}): Node {
  const spinner = new Node();
  const animation = createPicture({ json });
  if (animation) spinner.addChild(animation);
  const text = generateOnlyText(Messages.has('Loading') ? 'messages:Loading' : 'Loading', font);
  text.setPosition(place.x, place.y);
  spinner.addChild(text);
  return spinner;
}
