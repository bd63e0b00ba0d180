import { isLocalhost } from '../../core/isLocalhost';
import type { Platform } from '../Platform';
import { Plinga } from './Plinga';

/** A developer's own machine, which the portal's kit doesn't serve. */
class FakePlinga extends Plinga {
  protected override init(done: () => void): void {
    done();
  }
}

export const platform: Platform = { createSocial: () => (isLocalhost() ? new FakePlinga() : new Plinga()) };
