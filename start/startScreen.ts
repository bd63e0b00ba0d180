/** Interval in which `showError` checks whether the error is over, in milliseconds. */
const PAUSE = 500;

const element = () => document.getElementById('startScreen');

/** Shows `reason` with a button to reload. English only: the translations may not be loaded. */
function offerReload(reason: string): void {
  const screen = element() ?? document.body.appendChild(document.createElement('div'));
  screen.id = 'startScreen';
  const text = document.createElement('p');
  text.textContent = reason;
  const button = document.createElement('button');
  button.textContent = 'Reload';
  button.onclick = () => location.reload();
  screen.replaceChildren(text, button);
}

/** HTML shown before the engine can draw, and when the game can't start or continue. */
export const startScreen = {
  remove(): void {
    element()?.remove();
  },

  /** Offers a reload after a failed download. */
  offerRestart: () => offerReload('Please check your internet connection'),

  /** Offers a reload after an error. The offer disappears when `isOver` returns true. */
  showError(isOver: () => boolean, message = 'An error occurred'): void {
    offerReload(message);
    const timer = setInterval(() => {
      if (!isOver()) return;
      clearInterval(timer);
      startScreen.remove();
    }, PAUSE);
  },
};
