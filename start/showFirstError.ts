import { Messages } from '../framework/core/Messages';
import { noop } from '../framework/core/noop';
import { quarvel } from '../framework/quarvel';
import { parseVirtualLink } from '../framework/resources/virtualLinks';

const SECONDS = 20;
const STYLE =
  'position: fixed; inset: auto 0 0; z-index: 9; margin: 0; padding: 0.5em 1em; white-space: pre-wrap; ' +
  'font: 14px monospace; color: #fff; background: #b3261e; pointer-events: none;';

/**
 * Shows the page's first uncaught error, missing text or unfilled placeholder over the game for some seconds. The game
 * goes on after most errors, so a misspelt name would be seen only in the console. Only the development server calls
 * this.
 */
export function showFirstError(): void {
  const { errorHandler } = quarvel;
  const { onError } = errorHandler;
  const show = (message: string): void => {
    errorHandler.onError = onError;
    Messages.onFault = noop;
    const note = document.createElement('pre');
    note.style.cssText = STYLE;
    note.textContent = message;
    document.body.append(note);
    setTimeout(() => note.remove(), 1000 * SECONDS);
  };
  Messages.onFault = show;
  errorHandler.onError = (message) => {
    onError(message);
    // A stack can follow the message.
    const text = message.split(' "Error:')[0]!;
    show(text + explain(text));
  };
}

/** Returns a hint when the message names an image of a bundle that isn't loaded. */
function explain(message: string): string {
  const [link] = /@\w+#\w+#\S+/.exec(message) ?? [];
  if (!link) return '';
  const { bundle } = parseVirtualLink(link);
  return quarvel.bundleLoader.isLoaded(bundle)
    ? ''
    : `\nThe bundle "${bundle}" isn't loaded. Does the scene name it in BUNDLES?`;
}
