import { ColorLayer, Node } from '../../engine';
import { FONTS } from '../../framework/core/styles/FONTS';
import { GridLayout } from '../../framework/ui/layout/GridLayout';
import { generateTTFText } from '../../framework/ui/text/generateTTFText';
import { LabelTTF } from '../../framework/ui/text/LabelTTF';
import type { Sheet } from './Sheet';

const samples = [
  '1234567890 x5',
  '12:45:07',
  'Pineapples first, heroics later!',
  'Geschwindigkeitsbegrenzung für Fruchtsaftlieferanten',
  'Достопримечательности острова ждут вас',
  'مرحبا بك في الجزيرة، اجمع ثلاث ثمار متشابهة',
  '島へようこそ。同じ果物を三つ集めましょう。',
  'Muvaffakiyetsizleştiricileştiriveremeyebileceklerimizdenmişsinizcesine',
];

/** Each text must fit into its box of 400 by 100. */
export const texts: Sheet = {
  show({ scene }) {
    const boxes = ['WINDOW_TEXT', 'BUTTON_TEXT'].flatMap((font) =>
      samples.map((sample) => {
        const box = new ColorLayer(0xffffff, 400, 100);
        box.opacity = 90;
        const holder = new Node();
        holder.setContentSize(400, 100);
        holder.addChild(box);
        const text = generateTTFText(sample, FONTS[font]!);
        if (text instanceof LabelTTF) {
          text.setDimensions(400);
          text.setHorizontalAlignment('center');
        }
        text.fitTo(400, 100);
        text.setPosition(200, 50);
        holder.addChild(text);
        return holder;
      }),
    );
    const grid = new GridLayout(boxes, { columns: scene.width > 1300 ? 4 : 2, margin: { x: 20, y: 20 } });
    grid.setAnchorPoint(0.5, 0.5);
    grid.setScale(Math.min(1, (scene.width - 40) / grid.width));
    grid.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(grid);
  },
};
