import { Messages } from '../framework/core/Messages';
import { Resolution } from '../framework/core/Resolution';
import { quarvel } from '../framework/quarvel';
import { bundles } from '../framework/resources/bundles';

/** The canvas has soft edges: the pictures beside it reach a little below them. */
const OVERLAP = 1;

/** What the page shows around the game: the sea beside a scene that the window is too wide for, and a request to turn the phone. */
export function dressPage(canvas: HTMLCanvasElement): void {
  Resolution.afterResolutionChanged(() => fillSides(canvas));
  Resolution.onWrongOrientation = askToTurn;
  Messages.onInitializedListeners.dressPage = nameLanguage;
}

/** Browsers choose letters by it, and offer no translation of what the player can read. */
function nameLanguage(): void {
  document.documentElement.lang = quarvel.settings.language;
  // The phone may have been held the wrong way before there were words for it.
  askToTurn(!document.getElementById('RotatePhone')!.hidden);
}

function fillSides(canvas: HTMLCanvasElement): void {
  const band = canvas.offsetLeft;
  for (const [id, picture] of [
    ['LeftBg', 'left_bg'],
    ['RightBg', 'right_bg'],
  ]) {
    const { style } = document.getElementById(id!)!;
    style.width = band > 0 ? `${band + OVERLAP}px` : '0';
    if (band > 0) style.backgroundImage = `url("${bundles.browser_resources?.urls[picture!]}")`;
  }
}

function askToTurn(isWrong: boolean): void {
  document.getElementById('RotatePhone')!.hidden = !isWrong;
  if (!isWrong) return;
  document.getElementById('RotatePhoneText')!.textContent = Messages.get('Rotate.device');
  const icon = document.getElementById('RotatePhoneIcon') as HTMLImageElement;
  icon.src = String(bundles.rotate_phone?.urls.rotate_png);
}
