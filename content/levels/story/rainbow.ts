import { vertical } from '../../draw/gradients';

const colours = ['#ff6b7d', '#ffb347', '#ffe27a', '#9be15d', '#62c3ff'];

const drawArc = (colour: string, ring: number) => {
  const radius = 190 - 16 * ring;
  const arc = `A${radius} ${radius} 0 0 1 ${310 + radius} 240`;
  // The ends reach behind the hills.
  return `<path d="M${310 - radius} 260V240${arc}V260" stroke="${colour}" stroke-width="17" fill="none"/>`;
};

export const rainbowSize = { width: 620, height: 300 };

/** Hills below a rainbow, the background of pictures for successes. */
export const drawRainbow = (): string =>
  `<rect width="620" height="300" rx="36" fill="${vertical('#9fe3ee', '#d7fbff')}"/>` +
  colours.map(drawArc).join('') +
  '<path d="M0 236Q155 176 310 226T620 206V264Q620 300 584 300H36Q0 300 0 264Z" fill="#86cf45"/>';
