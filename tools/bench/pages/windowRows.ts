import {
  Sprite as BareSprite,
  Container,
  NineSliceSprite,
  Text,
  type TextStyleOptions,
  type Texture,
  WebGLRenderer,
} from 'pixi.js';
import { director, NineSlice, type Node, Sprite, spriteFrames } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { overFrames } from '../../../framework/ui/layout/overFrames';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Window } from '../../../framework/ui/window/Window';
import { dressGame } from '../../../merge/styles/dressGame';

const ROWS = 50;
const plate = '@main#frame#row_player_png';
const icon = '@reward_icons#frame#reward_gold_png';
const textsOf = (index: number) => [`Harvest ${index} pineapples`, `Row number ${index} of the list`];

director.pause();
await startToolkit({ width: 750, height: 1334, dress: dressGame });

function createRow(): Node {
  const row = new NineSlice(plate);
  row.setContentSize(600, 120);
  return row;
}

function fillRow(row: Node, index: number): void {
  const picture = new Sprite(icon);
  picture.setPosition(60, 60);
  row.addChild(picture);
  textsOf(index).forEach((string, line) => {
    const text = generateOnlyText(string, FONTS.WINDOW_SMALL_TEXT!);
    text.fitTo(400, 50);
    text.setPosition(350, 85 - 50 * line);
    row.addChild(text);
  });
}

class RowsWindow extends Window {
  protected override onWindowLoaded(): void {
    const rows = Array.from({ length: ROWS }, createRow);
    overFrames(this, ROWS, (index) => fillRow(rows[index]!, index));
    const content = new ScrollView(new Layout(rows, { direction: TOP_TO_BOTTOM, margin: 10 }));
    content.setContentSize(600, 800);
    content.scrollToDefault();
    super.onWindowLoaded({ title: 'Quests', content });
  }
}

/** Time of each step, in milliseconds. */
function timesOf(steps: (() => void)[]): number[] {
  return steps.map((step) => {
    const start = performance.now();
    step();
    return performance.now() - start;
  });
}

/** Opens the window and draws its first frames. */
export function openWindow(): number[] {
  let window: Window | undefined;
  const frame = () => director.step(1 / 60);
  const times = timesOf([
    () => {
      window = quarvel.windows.open(RowsWindow);
      frame();
    },
    ...Array.from({ length: 19 }, () => frame),
  ]);
  window!.close();
  frame();
  return times;
}

const bare = new WebGLRenderer();
await bare.init({ width: 750, height: 1334, skipExtensionImports: true });
const style: TextStyleOptions = {
  fontFamily: 'Rubik',
  fontSize: FONTS.WINDOW_SMALL_TEXT!.size,
  fill: FONTS.WINDOW_SMALL_TEXT!.color!.hex,
};

/** Creates and draws the same images and texts with the renderer alone. */
export function drawBare(): number[] {
  const stage = new Container();
  const textures = [plate, icon].map((link) => (spriteFrames.get(link) as { texture: Texture }).texture);
  const frame = () => bare.render(stage);
  const times = timesOf([
    () => {
      for (let index = 0; index < ROWS; index++) {
        const row = stage.addChild(new Container({ y: index * 130 }));
        const cut = { leftWidth: 30, rightWidth: 30, topHeight: 30, bottomHeight: 30 };
        row.addChild(new NineSliceSprite({ texture: textures[0]!, width: 600, height: 120, ...cut }));
        row.addChild(new BareSprite({ texture: textures[1]!, x: 60, y: 60, anchor: 0.5 }));
        textsOf(index).forEach((text, line) => {
          row.addChild(new Text({ text, style: { ...style }, x: 350, y: 35 + 50 * line, anchor: 0.5 }));
        });
      }
      frame();
    },
    ...Array.from({ length: 19 }, () => frame),
  ]);
  stage.destroy({ children: true });
  return times;
}
