/** Opens a popup in the middle of the screen. Returns null when the browser blocks it. */
export function openPopup(address: string): Window | null {
  const { width: screenWidth, height: screenHeight } = screen;
  const width = Math.max(800, 0.5 * screenWidth);
  const height = Math.max(600, 0.6 * screenHeight);
  const place = { width, height, left: (screenWidth - width) / 2, top: (screenHeight - height) / 2 };
  const features = Object.entries(place).map(([name, value]) => `${name}=${value}`);
  return open(address, 'popup', ['toolbar=no', 'location=no', 'status=no', 'menubar=no', ...features].join(','));
}
