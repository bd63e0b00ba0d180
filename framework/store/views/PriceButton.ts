import { styleTable } from '../../core/styles/styles';
import { Button, type ButtonSettings } from '../../ui/buttons/Button';

export const priceButtonStyle = styleTable('PriceButton', {
  /** Milliseconds on the screen before the price can be paid: a double tap must not pay what the player hasn't read. */
  readingTime: 700,
});

interface PriceButtonSettings extends ButtonSettings {
  /** False when a click costs nothing yet: the product is free, or the platform asks before it takes money. */
  takesPrice: boolean;
}

/** Button that can take a price in rubies or coins without another question. */
export class PriceButton extends Button {
  /** In the clock of touches: on a slow device, a touch arrives long after the finger came down. */
  private shownAt = 0;

  constructor({ takesPrice, ...settings }: PriceButtonSettings) {
    super({ ...settings, isReady: ({ time }) => !takesPrice || time - this.shownAt > priceButtonStyle.readingTime });
  }

  override onEnter(): void {
    super.onEnter();
    this.shownAt = new Event('shown').timeStamp;
  }
}
