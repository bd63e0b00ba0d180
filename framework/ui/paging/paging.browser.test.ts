import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { director, Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { quarvel } from '../../quarvel';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { PagingScrollView } from './PagingScrollView';
import type { PagingStyle } from './pagingStyle';

const WIDTH = 1000;
let scene: FixedWidthScene;
let now = 0;

beforeAll(async () => {
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => now);
  director.pause();
  scene = await startToolkit({ width: WIDTH, height: 1334 });
  quarvel.metha.isFocused = () => false;
});
beforeEach(() => {
  now += 10_000;
});

/** Creates a strip of four pages, each as wide as the screen. The owner turns pages as the map does. */
function open({ noAutoScroll = false, direction = 'horizontal' as PagingStyle['direction'] } = {}) {
  const styles = { direction, visiblePages: 1, prevEpisodeShowed: false, noAutoScroll };
  const strip = new PagingScrollView({ styles, amountPages: 4, pageWidth: WIDTH, pageHeight: 1334 });
  strip.setContentSize(WIDTH, 1334);
  const turn = (step: number) => {
    strip.currentPage = Math.min(3, Math.max(0, strip.currentPage + step));
    strip.scrollToCurrentPage();
  };
  if (!noAutoScroll) {
    strip.onNextPageListener = () => turn(1);
    strip.onPrevPageListener = () => turn(-1);
  }
  scene.removeAllChildren();
  scene.addChild(strip);
  for (let pageNo = 0; pageNo < 4; pageNo++) strip.addPage(Object.assign(new Node(), { pageNo }));
  return { strip, listVisible: () => strip.getVisiblePages().map(({ pageNo }) => pageNo) };
}

const swipe = (way: number, milliseconds = 500) => {
  finger('down', 500, 600);
  for (let step = 1; step <= 5; step++) {
    now += milliseconds / 5;
    finger('move', 500 + (way * step) / 5, 600);
    director.step(0.02);
  }
};

test('a swipe turns one page, and only the pages in the window are visible', () => {
  const { strip, listVisible } = open();
  expect(listVisible()).toEqual([0]);
  swipe(-200);
  expect(listVisible()).toEqual([0, 1]);
  finger('up', 300, 600);
  play(0.5);
  expect([strip.currentPage, strip.position, ...listVisible()]).toEqual([1, -WIDTH, 1]);
});

test('a short drag returns, and neither end can be passed', () => {
  const { strip } = open();
  swipe(-30);
  finger('up', 470, 600);
  play(0.5);
  expect([strip.currentPage, strip.position]).toEqual([0, 0]);
  swipe(200);
  expect(strip.position).toBe(0);
  finger('up', 700, 600);
});

test.each([
  { device: 'fast', milliseconds: 100, distance: 1000 },
  { device: 'slow', milliseconds: 500, distance: 400 },
])('a swipe on a $device device throws a free strip, which reports each page that it passes', (swiped) => {
  const { strip } = open({ noAutoScroll: true });
  const turned = vi.fn();
  strip.onNextPageListener = turned;
  swipe(-400, swiped.milliseconds);
  finger('up', 100, 600);
  const released = strip.position;
  play(2);
  expect(strip.position).toBe(released - swiped.distance);
  expect([strip.currentPage, turned.mock.calls.length, strip.isMoving]).toEqual([1, 1, false]);
});

test('a strip that was pushed aside returns, also after a tap that stops it', () => {
  const { container } = open({ noAutoScroll: true, direction: 'vertical' }).strip;
  swipe(200);
  finger('up', 700, 600);
  play(0.2);
  const way = container.x;
  expect(way).toBeGreaterThan(0);
  finger('down', 500, 600);
  play(0.2);
  expect(container.x).toBe(way);
  finger('up', 500, 600);
  play(1);
  expect(container.x).toBe(0);
});
