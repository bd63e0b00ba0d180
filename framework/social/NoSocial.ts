import { quarvel } from '../quarvel';
import { Social } from './Social';

/** For platforms without friends: nobody logs in, and everything that needs a login passes at once. */
export class NoSocial extends Social {
  static override isAppropriate(): boolean {
    return quarvel.flags.nosocial;
  }

  override getLocalStoragePreffix(): string {
    return '_nosocial';
  }
}
