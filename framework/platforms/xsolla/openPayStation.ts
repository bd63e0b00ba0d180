const CLOSE_TIME_MS = 700;
/** After a tap, browsers send a click to what lies under the finger by then: here, to the page that the tap opened. */
const LATE_CLICK_MS = 400;
const fill = { position: 'fixed', inset: '0', zIndex: '100', transition: `opacity ${CLOSE_TIME_MS}ms` };
const center = { position: 'absolute', inset: '0', margin: 'auto', border: '0', borderRadius: '12px' };
const corner = { position: 'absolute', top: '12px', right: '12px', width: '44px', height: '44px', fontSize: '24px' };

interface PayStationOptions {
  /** False while a payment is being processed. */
  canClose: () => boolean;
  onClosed: () => void;
}

/** Opens a payment page in a frame over the darkened game. A click beside the frame or on its cross closes it. */
export function openPayStation(address: string, { canClose, onClosed }: PayStationOptions) {
  const shade = document.createElement('div');
  Object.assign(shade.style, fill, { background: '#0009', pointerEvents: 'none' });
  setTimeout(() => {
    shade.style.pointerEvents = '';
  }, LATE_CLICK_MS);
  const frame = document.createElement('iframe');
  frame.src = address;
  Object.assign(frame.style, center, { width: 'min(740px, 100%)', height: 'min(760px, 100%)', background: '#fff' });
  const cross = document.createElement('button');
  cross.textContent = '✕';
  Object.assign(cross.style, corner);
  shade.append(frame, cross);
  shade.onclick = () => {
    if (!canClose()) return;
    shade.onclick = null;
    shade.style.opacity = '0';
    setTimeout(() => {
      shade.remove();
      onClosed();
    }, CLOSE_TIME_MS);
  };
  document.body.append(shade);
  return { frame };
}
