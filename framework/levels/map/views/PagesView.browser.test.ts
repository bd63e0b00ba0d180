import { beforeAll, expect, test } from 'vitest';
import { director, Node } from '../../../../engine';
import { overrideStyles } from '../../../core/styles/overrideStyles';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { pagesStyle } from '../pagesStyle';
import { PagesView } from './PagesView';

let scene: FixedWidthScene;

beforeAll(async () => {
  scene = await startToolkit({ width: 750, height: 1334 });
});

test('the turn to the next episode ends where the map opens on its first level, also in one long frame', () => {
  const entrance = { levelsBelow: -100, shown: -500 };
  overrideStyles(pagesStyle, { direction: 'vertical', noAutoScroll: true, height: 2000, entrance });
  const open = (beginPage: number) => {
    const pages = new PagesView({
      beginPage,
      amountPages: 4,
      currentLevelPos: { x: 0, y: -700 },
      disableLevelScroll: false,
    });
    scene.addChild(pages);
    for (let pageNo = 0; pageNo < 4; pageNo++) pages.addPage(Object.assign(new Node(), { pageNo }));
    return pages;
  };
  const turned = open(1);
  let reached: number | undefined;
  turned.onScrolledToCurrentPage = () => {
    reached = turned.currentPage;
  };
  turned.scrollToCurrentPage({ page: 2, isSlow: true });
  director.step(0);
  director.step(2);
  director.step(0);
  expect(turned.position).toBe(open(2).position);
  expect(reached).toBe(2);
});
