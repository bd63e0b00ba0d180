/** The bar of the page itself, seen until the game can draw. */
export class StartBar {
  private readonly element = document.getElementById('startScreen');
  private readonly fill = document.getElementById('startBarFill');
  private readonly text = document.getElementById('startText');

  /** From 0 to 1, as much as has really come. */
  setShare(share: number): void {
    if (this.fill) this.fill.style.width = `${Math.round(share * 100)}%`;
  }

  setText(text: string): void {
    if (this.text) this.text.textContent = text;
  }

  /** Leaves a way out when the start can't go on. */
  offerRestart(text: string, button: string): void {
    this.setText(text);
    const restart = document.createElement('button');
    restart.textContent = button;
    restart.onclick = () => location.reload();
    this.text?.after(restart);
  }

  remove(): void {
    this.element?.remove();
  }
}
