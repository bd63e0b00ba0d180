import type { Node } from '../../../../engine';
import { createLoginOrInvite, loginOrInviteStyle } from '../../../social/views/createLoginOrInvite';
import type { Window } from '../../../ui/window/Window';
import { standBelow } from './standBelow';

/** Height of the text over the button. */
const TEXT_HEIGHT = 60;

/** Adds the offer to log in or to invite friends below a window, for players who can do either. */
export function InviteComponent(window: Window): Node | undefined {
  const prompt = createLoginOrInvite();
  if (prompt) standBelow(window, prompt, { dx: loginOrInviteStyle.x, above: TEXT_HEIGHT });
  return prompt;
}
