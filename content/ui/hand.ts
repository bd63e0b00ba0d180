import { emojiAt } from '../draw/emoji';

/** The pointing hand, 144 x 144. Its fingertip lies a tenth of the size from the left and from the top. */
export function hand(): string {
  const at = (x: number, y: number) => ({ x, y, size: 150, rotate: -32 });
  const shade = { opacity: 0.35, recolour: () => ({ h: 25, s: 0.6, l: 0.12 }) };
  return (
    emojiAt('backhand-index-pointing-up', { ...at(65, 67), ...shade }) +
    emojiAt('backhand-index-pointing-up', at(61, 60))
  );
}
