/**
 * Opens a page in a new tab; does nothing without an address. The page gets no handle on the game's window, by which it
 * could send players elsewhere.
 */
export function openLink(address: string | false | undefined): void {
  if (address) window.open(address, '_blank', 'noopener');
}
