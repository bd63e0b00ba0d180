import { askApp } from './askApp';

/**
 * Sends a message to the iOS app and returns whether a channel took it. Any result arrives later, as a call from the
 * app.
 */
export function webkitMessage(handler: string, message: object): boolean {
  const isTaken = askApp(({ webkit }) => {
    const channel = webkit?.messageHandlers?.[handler];
    channel?.postMessage(message);
    return Boolean(channel);
  });
  return isTaken ?? false;
}
