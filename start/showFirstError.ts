import { quarvel } from '../framework/quarvel';

const SECONDS = 20;
const STYLE =
  'position: fixed; inset: auto 0 0; z-index: 9; margin: 0; padding: 0.5em 1em; white-space: pre-wrap; ' +
  'font: 14px monospace; color: #fff; background: #b3261e; pointer-events: none;';

/**
 * Shows the page's first uncaught error over the game for some seconds. The game goes on after most errors, so a
 * misspelt image would be seen only in the console. Only the development server calls this.
 */
export function showFirstError(): void {
  const { errorHandler } = quarvel;
  const { onError } = errorHandler;
  errorHandler.onError = (message) => {
    errorHandler.onError = onError;
    onError(message);
    const note = document.createElement('pre');
    note.style.cssText = STYLE;
    // A stack can follow the message.
    note.textContent = message.split(' "Error:')[0]!;
    document.body.append(note);
    setTimeout(() => note.remove(), 1000 * SECONDS);
  };
}
