import { Sprite } from '../../../../engine';
import { Button } from '../../../ui/buttons/Button';
import { chatFrame } from './chatStyle';

interface ChatButton {
  /** Image of the whole button, and the one while it is disabled. */
  icon: string;
  iconOff?: string;
  size: number;
  onClicked(): void;
}

/** Creates a round button of the chat, which is an image without a plate. */
export const createChatButton = ({ icon, iconOff, size, onClicked }: ChatButton): Button =>
  new Button({
    noBg: true,
    width: size,
    height: size,
    content: new Sprite(chatFrame(icon)),
    contentOff: iconOff === undefined ? undefined : new Sprite(chatFrame(iconOff)),
    contentPadding: 0,
    useInteractiveScale: true,
    onClicked,
  });
