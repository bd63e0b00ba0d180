/** The portal's kit, in the game's page. */
interface GamePage {
  draugiemProcessCallback(result: string): void;
}

const INTERVAL = 100;
let last = '';

/** The portal's windows end in this page and write into its address how they went; the kit waits for that two frames above. */
setInterval(() => {
  const result = location.hash.slice(1);
  if (!result || result === last) return;
  last = result;
  (parent.parent as unknown as GamePage).draugiemProcessCallback(decodeURIComponent(result));
}, INTERVAL);
