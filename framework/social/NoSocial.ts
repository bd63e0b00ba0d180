import { Social } from './Social';

/** For platforms without friends: nobody logs in, and everything that needs a login passes at once. */
export class NoSocial extends Social {
  constructor() {
    super();
    console.log('Choosing without Social');
  }
}
