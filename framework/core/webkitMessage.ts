interface Webkit {
  messageHandlers?: Record<string, { postMessage(message: object): void } | undefined>;
}

const findHandler = (name: string) => (globalThis as { webkit?: Webkit }).webkit?.messageHandlers?.[name];

/** Whether the page runs inside the iPhone's app, and the app listens to messages of this name. */
export const hasWebkitHandler = (name: string): boolean => Boolean(findHandler(name));

/** Tells the iPhone's app something. It answers, if at all, by calls of its own. */
export function webkitMessage(handler: string, message: object): void {
  findHandler(handler)?.postMessage(message);
}
