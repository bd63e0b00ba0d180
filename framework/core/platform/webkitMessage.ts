import { askApp } from './askApp';

/** Tells the iPhone's app something, and whether it has been taken. The app answers, if at all, by calls of its own. */
export function webkitMessage(handler: string, message: object): boolean {
  const isTaken = askApp(({ webkit }) => {
    const channel = webkit?.messageHandlers?.[handler];
    channel?.postMessage(message);
    return Boolean(channel);
  });
  return isTaken ?? false;
}
