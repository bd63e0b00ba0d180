import { emojiAt } from '../../../../content/draw/emoji';
import { vertical } from '../../../../content/draw/gradients';
import { palette, type Shade } from '../../../../content/draw/palette';
import { boxOf, inset, plate, rounded } from '../../../../content/draw/plates';
import type { Picture } from '../../../../content/source';
import { picture } from '../../../../content/ui/picture';
import { boosterEmojis } from '../../../../content/ui/rewards';

const FRAME = 300;
const BUTTON = 170;

/** The frame around the stones. Its corners stay as they are when it is stretched. */
function drawFrame(): string {
  const board = inset(boxOf(FRAME, FRAME), 30, 44);
  return (
    plate(boxOf(FRAME, FRAME), {
      radius: 74,
      shade: palette.frame,
      edge: '#a8692c',
      edgeHeight: 14,
      line: palette.line,
    }) +
    rounded(inset(boxOf(FRAME, FRAME), 12, 26), 62, '#fff3d6', 'opacity=".45"') +
    rounded(inset(boxOf(FRAME, FRAME), 17, 31), 58, vertical(...palette.frame)) +
    rounded(inset(board, -5), 49, palette.line) +
    rounded(board, 44, palette.counter[1]) +
    rounded({ ...board, y: board.y + 8, height: board.height - 8 }, 40, palette.counter[0])
  );
}

const drawCell = () =>
  rounded(boxOf(104, 104), 30, palette.counter[1]) + rounded({ x: 0, y: 6, width: 104, height: 98 }, 30, '#4c5d94');

const button = (key: string, shade: Shade, edge: string) =>
  picture(key, BUTTON, BUTTON, () =>
    plate(boxOf(BUTTON, BUTTON), {
      radius: 50,
      shade,
      edge,
      edgeHeight: 14,
      line: '#ffffff',
      lineWidth: 6,
      gloss: 0.3,
    }),
  );

/** Frames, panels and buttons of a level. */
export const panels: Picture[] = [
  picture('field', FRAME, FRAME, drawFrame),
  picture('cell', 104, 104, drawCell),
  picture('panel', 180, 180, () =>
    plate(boxOf(180, 180), {
      radius: 50,
      shade: palette.panel,
      edge: palette.frame[1],
      edgeHeight: 12,
      line: palette.line,
    }),
  ),
  ...[boosterEmojis.cellbooster!, boosterEmojis.linebooster!, boosterEmojis.colorbooster!].map((name, id) =>
    picture(`booster_${id}`, 120, 120, () => emojiAt(name, { x: 60, y: 60, size: 116, flip: name === 'hammer' })),
  ),
  button('booster', palette.blue, palette.blueEdge),
  button('booster_on', palette.gold, palette.goldEdge),
  button('booster_off', palette.grey, palette.greyEdge),
];
