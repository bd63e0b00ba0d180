import { styleTable } from '../../core/styles/styles';
import { Button, type ButtonSettings } from '../../ui/buttons/Button';

export const priceButtonStyle = styleTable('PriceButton', {
  /** Milliseconds on the screen before the price can be paid: a double tap must not pay what the player hasn't read. */
  readingTime: 700,
});

/** Button that takes its price without another question. A free one works at once. */
export class PriceButton extends Button {
  private shownAt = 0;

  constructor({ isFree, ...settings }: ButtonSettings & { isFree: boolean }) {
    super({ ...settings, isReady: () => isFree || Date.now() - this.shownAt > priceButtonStyle.readingTime });
  }

  override onEnter(): void {
    super.onEnter();
    this.shownAt = Date.now();
  }
}
