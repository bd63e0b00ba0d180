const element = () => document.getElementById('startScreen');

/** What the page itself shows, without the engine: before the game can draw, and when it can't begin. */
export const startScreen = {
  remove(): void {
    element()?.remove();
  },

  /** Leaves the player a way out. No dictionary is there yet, so the words are few and plain. */
  offerRestart(): void {
    const screen = element() ?? document.body.appendChild(document.createElement('div'));
    screen.id = 'startScreen';
    const text = document.createElement('p');
    text.textContent = 'Please check your internet connection';
    const button = document.createElement('button');
    button.textContent = 'Reload';
    button.onclick = () => location.reload();
    screen.replaceChildren(text, button);
  },
};
