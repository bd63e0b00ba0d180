/** Milliseconds between two looks at the game. */
const PAUSE = 500;

const element = () => document.getElementById('startScreen');

/** No dictionary may be there, so the words are few and plain. */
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

/** What the page itself shows, without the engine: before the game can draw, and when it can't begin or go on. */
export const startScreen = {
  remove(): void {
    element()?.remove();
  },

  /** Leaves the player a way out. */
  offerRestart: () => offerReload('Please check your internet connection'),

  /** The words go when the game has got over it by itself. */
  tellOfError(isOver: () => boolean): void {
    offerReload('An error occurred');
    const timer = setInterval(() => {
      if (!isOver()) return;
      clearInterval(timer);
      startScreen.remove();
    }, PAUSE);
  },
};
