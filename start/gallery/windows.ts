import { ColorLayer, Node, Sprite } from '../../engine';
import { FONTS } from '../../framework/core/styles/FONTS';
import { quarvel } from '../../framework/quarvel';
import { Button } from '../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../framework/ui/layout/Layout';
import { ScrollView } from '../../framework/ui/scroll/ScrollView';
import { createPlate } from '../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../framework/ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../framework/ui/widgets/ScaledProgressBar';
import { Window } from '../../framework/ui/window/Window';
import type { Sheet } from './Sheet';

const icons = ['reward_gold_png', 'reward_exp_png', 'reward_coin_png', 'reward_energy_png', 'reward_wand_png'];

function createRow(index: number): Node {
  const row = createPlate('@main#frame#row_player_png', { width: 760, height: 120 });
  const icon = new Sprite(`@reward_icons#frame#${icons[index % icons.length]}`);
  icon.setScale(80 / icon.height);
  icon.setPosition(70, 60);
  const text = generateOnlyText(`Harvest ${index + 3} pineapples`, FONTS.WINDOW_SMALL_TEXT!);
  text.setAnchorPoint(0, 0.5);
  text.fitTo(380, 50);
  text.setPosition(130, 80);
  const bar = new ScaledProgressBar({
    background: '@menubar#frame#menubar_progress_bg_png',
    progress: '@menubar#frame#menubar_progress_png',
    padding: { x: 4, y: 4 },
    barText: { text: `${index}/9` },
  });
  bar.setDimension({ width: 360, height: 36 });
  bar.setPercentage((index / 9) * 100);
  bar.setPosition(130, 18);
  const button = new Button({
    ...Button.Images.small_button_green,
    width: 180,
    height: 74,
    text: 'Find',
    font: FONTS.BUTTON_SMALL_TEXT,
  });
  button.setPosition(650, 60);
  for (const node of [icon, text, bar, button]) row.addChild(node);
  return row;
}

class ListWindow extends Window {
  protected override onWindowLoaded(): void {
    const rows = new Layout(
      Array.from({ length: 9 }, (_, index) => createRow(index)),
      { direction: TOP_TO_BOTTOM, margin: 10 },
    );
    const list = new ScrollView(rows);
    list.setContentSize(800, 700);
    list.scrollToDefault();
    super.onWindowLoaded({ title: 'Quests', content: list, help: () => quarvel.windows.open(SmallWindow) });
  }
}

class SmallWindow extends Window {
  protected override onWindowLoaded(): void {
    const content = new Node();
    content.setContentSize(600, 200);
    content.setAnchorPoint(0.5, 0.5);
    const text = generateOnlyText('Do you really want to sell the last pineapple of the island?', FONTS.WINDOW_TEXT!);
    text.setDimensions(600);
    text.setHorizontalAlignment('center');
    text.fitTo(600, 200);
    text.setPosition(300, 100);
    content.addChild(text);
    super.onWindowLoaded({
      title: 'A question',
      content,
      button: { text: 'Yes', width: 260, height: 110 },
      buttons: [new Button({ ...Button.Images.button_red, text: 'No', width: 260, height: 110 })],
    });
  }
}

class BareWindow extends Window {
  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      title: 'Nothing but a band',
      content: new ColorLayer(0xffffff, 400, 200),
      noBackground: true,
    });
  }
}

export const listWindow: Sheet = { show: () => void quarvel.windows.open(ListWindow) };
export const smallWindow: Sheet = { show: () => void quarvel.windows.open(SmallWindow) };
export const bareWindow: Sheet = { show: () => void quarvel.windows.open(BareWindow) };
