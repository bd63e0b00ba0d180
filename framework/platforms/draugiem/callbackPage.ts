/** The game's page, to which the SDK adds this function. */
interface GamePage {
  draugiemProcessCallback(result: string): void;
}

const INTERVAL = 100;
let last = '';

/** The portal's dialogs redirect here with their result in the URL's hash. The SDK runs two frames above. */
setInterval(() => {
  const result = location.hash.slice(1);
  if (!result || result === last) return;
  last = result;
  (parent.parent as unknown as GamePage).draugiemProcessCallback(decodeURIComponent(result));
}, INTERVAL);
