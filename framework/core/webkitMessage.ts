import { askApp } from './nativeBridges';

/** Tells the iPhone's app something. It answers, if at all, by calls of its own. */
export function webkitMessage(handler: string, message: object): void {
  askApp(({ webkit }) => webkit?.messageHandlers?.[handler]?.postMessage(message));
}
