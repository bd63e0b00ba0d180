import { Messages } from '../framework/core/Messages';
import { Resolution } from '../framework/core/Resolution';
import { quarvel } from '../framework/quarvel';
import { bundles } from '../framework/resources/bundles';

/** The side images overlap the antialiased edge of the canvas by a pixel. Otherwise a thin line would be visible. */
const OVERLAP = 1;

/** Sets up the HTML around the canvas: images beside it in wide windows, and the request to turn the phone. */
export function dressPage(canvas: HTMLCanvasElement): void {
  Resolution.afterResolutionChanged(() => fillSides(canvas));
  Resolution.onWrongOrientation = askToTurn;
  Messages.onInitializedListeners.dressPage = nameLanguage;
}

/** Sets the page's language: browsers choose glyphs by it, and don't offer to translate the page. */
function nameLanguage(): void {
  document.documentElement.lang = quarvel.settings.language;
  // The request to turn may already be visible, without its text.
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
