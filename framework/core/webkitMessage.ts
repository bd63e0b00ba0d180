import { askApp, nativeBridges } from './nativeBridges';

/** Whether the page runs inside the iPhone's app, and the app listens to messages of this name. */
export const hasWebkitHandler = (name: string): boolean => Boolean(nativeBridges.webkit?.messageHandlers?.[name]);

/** Tells the iPhone's app something. It answers, if at all, by calls of its own. */
export function webkitMessage(handler: string, message: object): void {
  askApp(({ webkit }) => webkit?.messageHandlers?.[handler]?.postMessage(message));
}
