import type { BasicSettings } from '../../core/config/Config';
import { askApp } from '../../core/platform/askApp';
import { type NativeBridges, nativeBridges } from '../../core/platform/nativeBridges';
import { Adjust } from '../../data/Adjust';
import { quarvel } from '../../quarvel';

const ENVIRONMENT = 'production';
const LOG_LEVEL = 'VERBOSE';

/** Reports the events that advertising campaigns are paid by to the phone's app. The build maps them to codes. */
class AppAdjust extends Adjust {
  constructor(
    private readonly plugin: NonNullable<NativeBridges['AdjustPlugin']>,
    private readonly codes: NonNullable<BasicSettings['adjust']>,
  ) {
    super();
    askApp(() => plugin.init(codes.token, ENVIRONMENT, LOG_LEVEL));
  }

  override logEvent(name: string): void {
    const code = this.codes.events[name];
    if (code) askApp(() => this.plugin.logEvent(code));
  }

  override logPurchase(orderId: string, price: number, currency: string): void {
    askApp(() => this.plugin.logPurchase(this.codes.purchaseToken, orderId, price, currency));
  }
}

export function createAdjust(): Adjust {
  const { AdjustPlugin } = nativeBridges;
  const { adjust } = quarvel.config;
  if (!AdjustPlugin || !adjust?.token || quarvel.flags.noadjust) return new Adjust();
  return new AppAdjust(AdjustPlugin, adjust);
}
