import { emojiAt } from '../draw/emoji';

/** The hand that shows the way, 144 wide and high. It presses with the spot a tenth from the left and from the top. */
export function hand(): string {
  const at = (x: number, y: number) => ({ x, y, size: 150, rotate: -32 });
  const shade = { opacity: 0.35, recolour: () => ({ h: 25, s: 0.6, l: 0.12 }) };
  return (
    emojiAt('backhand-index-pointing-up', { ...at(65, 67), ...shade }) +
    emojiAt('backhand-index-pointing-up', at(61, 60))
  );
}
