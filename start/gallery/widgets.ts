import { Node } from '../../engine';
import { FONTS } from '../../framework/core/styles/FONTS';
import { CountDown } from '../../framework/core/time/CountDown';
import { quarvel } from '../../framework/quarvel';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../framework/ui/layout/Layout';
import { Spine } from '../../framework/ui/spine/Spine';
import { Tooltip } from '../../framework/ui/tooltip/Tooltip';
import { tooltipStyle } from '../../framework/ui/tooltip/tooltipStyle';
import { CountDownView } from '../../framework/ui/widgets/CountDownView';
import { ScaledProgressBar } from '../../framework/ui/widgets/ScaledProgressBar';
import { Tabs } from '../../framework/ui/widgets/Tabs';
import type { Sheet } from './Sheet';

const bar = { background: '@menubar#frame#menubar_progress_bg_png', progress: '@menubar#frame#menubar_progress_png' };

function createBars(): Node {
  const bars = [0, 3, 29, 50, 100].map((percentage) => {
    const view = new ScaledProgressBar({ ...bar, padding: { x: 5, y: 5 }, minProgressWidth: 40, progressFrames: true });
    view.setDimension({ width: 400, height: 50 });
    view.setPercentage(percentage);
    return view;
  });
  return new Layout(bars, { direction: TOP_TO_BOTTOM, margin: 10 });
}

function createTimers(): Node {
  const font = FONTS.MENUBAR_TEXT!;
  return new Layout(
    [
      new CountDownView(90_000, { font }),
      new CountDownView(new CountDown(100_000), { font, showHours: false }),
      new CountDownView(new CountDown(60_000), { font, bar: { ...bar, width: 300, height: 70 } }),
      new CountDownView(200_000_000, { font }),
    ],
    { direction: TOP_TO_BOTTOM, margin: 20 },
  );
}

function createTooltip(): Node {
  const node = new Node();
  node.setContentSize(480, 220);
  const options = {
    text: 'Merges three of a kind',
    rewards: { gold: 5, exp: 20 },
    position: tooltipStyle.LOCATION.above,
  };
  const tooltip = new Tooltip(node, options);
  tooltip.setPosition(240, 110);
  node.addChild(tooltip);
  return node;
}

function createTabs(): Node {
  const tabs = new Tabs(
    {
      first: { text: 'Fruit' },
      second: { text: 'Chests' },
      third: { icon: '@reward_icons#frame#reward_gold_png', scale: 0.7 },
    },
    { direction: HORIZONTAL, width: 240, height: 100 },
  );
  tabs.activateTab('first');
  tabs.setAttention('second', true);
  return tabs;
}

function createFigure(): Node {
  const king = new Spine('@dialogues#json#king_json', 0.6);
  king.setIdle('dialogue_smile');
  const box = new Node();
  box.setContentSize(400, 400);
  king.setPosition(200, 200);
  box.addChild(king);
  return box;
}

export const widgets: Sheet = {
  bundles: ['game'],
  show({ scene }) {
    const column = (nodes: Node[]) => new Layout(nodes, { direction: TOP_TO_BOTTOM, margin: 40 });
    const all = new Layout(
      [column([createBars(), createTimers()]), column([createTabs(), createTooltip(), createFigure()])],
      { margin: 60 },
    );
    all.setScale(Math.min(1, (scene.width - 40) / all.width));
    all.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(all);
    quarvel.notification.create('The barrel is empty, come back later!');
  },
};
