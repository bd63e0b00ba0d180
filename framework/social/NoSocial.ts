import { Social } from './Social';

/** Builds without a platform: nobody can log in, and `checkConnection` calls back at once. */
export class NoSocial extends Social {
  constructor() {
    super();
    console.log('Choosing without Social');
  }
}
