import type { PictureStyle } from '../ui/spine/createPicture';

/** Returns the cloud that stands below the texts of a message: it cries about an error and smiles about news. */
export const cloudPicture = (idle: 'error' | 'news'): PictureStyle => ({
  json: '@main#json#no_connection_json',
  idle,
  width: 340,
  height: 270,
});
