import { director } from '../engine';

const INTERVAL_MS = 500;

/** Shows the number of frames per second in a corner of the page. */
export function showFrameRate(): void {
  const display = document.body.appendChild(document.createElement('div'));
  display.style.cssText = 'position:fixed;left:0;bottom:0;padding:2px 6px;background:#000a;color:#fff';
  let before = director.totalFrames;
  setInterval(() => {
    const frames = director.totalFrames - before;
    before = director.totalFrames;
    display.textContent = `${Math.round((1000 * frames) / INTERVAL_MS)} fps`;
  }, INTERVAL_MS);
}
