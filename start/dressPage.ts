import { Messages } from '../framework/core/Messages';
import { Resolution } from '../framework/core/Resolution';
import { SIZES } from '../framework/core/styles/SIZES';
import { quarvel } from '../framework/quarvel';
import { bundles } from '../framework/resources/bundles';

/** The side images overlap the antialiased edge of the canvas by a pixel. Otherwise a thin line would be visible. */
const OVERLAP = 1;
/** Units by which side bars cover the canvas. */
const SIDEBAR_OVERLAP = 5;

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
  const { urls = {} } = bundles.browser_resources ?? {};
  for (const [id, name] of [
    ['LeftBg', 'left_bg'],
    ['RightBg', 'right_bg'],
  ]) {
    const { style } = document.getElementById(id!)!;
    style.width = band > 0 ? `${band + OVERLAP}px` : '0';
    const image = urls[name!] ?? urls.pattern_bg_png;
    if (band > 0 && image) style.backgroundImage = `url("${image}")`;
  }
  if (urls.sidebar) placeSideBars(canvas, `url("${urls.sidebar}")`);
}

/** Some games have an image for the edges of the canvas, in place of the frame that the page's styles draw. */
function placeSideBars({ offsetLeft: band, offsetWidth, offsetHeight }: HTMLCanvasElement, image: string): void {
  const { SCENE_HEIGHT, SIDEBAR_WIDTH, MIN_SIDEBAR_X } = SIZES;
  const scale = offsetHeight / SCENE_HEIGHT;
  const width = Math.ceil(SIDEBAR_WIDTH * scale);
  const overlap = Math.max(MIN_SIDEBAR_X, Math.ceil(SIDEBAR_OVERLAP * scale));
  document.getElementById('bg')!.classList.add('withSideBars');
  for (const [id, left] of [
    ['LeftSideBar', band - width + overlap],
    ['RightSideBar', band + offsetWidth - overlap],
  ] as const) {
    const bar = document.getElementById(id) ?? document.body.appendChild(document.createElement('div'));
    Object.assign(bar, { id, className: 'sideBar', hidden: band <= 0 });
    Object.assign(bar.style, { left: `${left}px`, width: `${width}px`, backgroundImage: image });
  }
}

function askToTurn(isWrong: boolean): void {
  document.getElementById('RotatePhone')!.hidden = !isWrong;
  if (!isWrong) return;
  document.getElementById('RotatePhoneText')!.textContent = Messages.get('Rotate.device');
  const icon = document.getElementById('RotatePhoneIcon') as HTMLImageElement;
  icon.src = String(bundles.rotate_phone?.urls.rotate_png);
}
