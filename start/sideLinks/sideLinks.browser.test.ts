import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../../framework/core/config/createConfig';
import { Resolution } from '../../framework/core/Resolution';
import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';
import { fillMargins } from '.';

/** Creates a page with margins of these widths, for a game that is published everywhere. */
function open(source: string, [left, right]: [number, number], widgets?: string): () => void {
  document.body.innerHTML = `<div id="LeftBg" style="width: ${left}px"></div><div id="RightBg" style="width: ${right}px"></div>`;
  const platforms = {
    android: { package: 'isle' },
    ios: { id: '7' },
    ok: { appId: '1', shortname: 'isle', groupId: '55', widgets },
    facebook: { appId: '1', groupId: 'us' },
  };
  const hosts = { android: 'https://a', ios: 'https://i', ok: 'https://ok', facebook: 'https://f' };
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1', source, platforms, hosts });
  const listeners: (() => void)[] = [];
  vi.spyOn(Resolution, 'afterResolutionChanged').mockImplementation((listener) => void listeners.push(listener));
  fillMargins();
  return () => {
    for (const listener of listeners) listener();
  };
}
const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const isShown = (selector: string) => find(selector)?.style.display;

beforeEach(() => {
  const urls = { android_png: 'android.png', ios_png: 'ios.png', amazon_png: 'amazon.png' };
  bundles.store_links = { urls, jsons: {}, frames: {} };
});

test('a wide page links to the app stores and to the community page', () => {
  const resize = open('facebook', [249, 300]);
  const links = [...document.querySelectorAll<HTMLAnchorElement>('.store-links a')];
  expect(links.map(({ href }) => href)).toEqual(['https://i/app/id7', 'https://a/details?id=isle']);
  expect([isShown('.store-links'), isShown('#social')]).toEqual(['none', 'block']);
  find('#LeftBg')!.style.width = '250px';
  find('#RightBg')!.style.width = '259px';
  resize();
  expect([isShown('.store-links'), isShown('#social')]).toEqual(['block', 'none']);
  fillMargins();
  expect(document.querySelectorAll('.store-links')).toHaveLength(1);
});

test.each(['vestora', 'mobile_vk', 'plinga'])('the page on %s has no side links', (source) => {
  open(source, [400, 400]);
  expect([find('.store-links'), find('#social')]).toEqual([null, null]);
});

test('the widgets of OK are filled by its script', async () => {
  const insert = vi.fn();
  Object.assign(globalThis, { OK: { CONNECT: { insertGroupWidget: insert, insertShareWidget: insert } } });
  open('web_ok', [0, 300], 'data:text/javascript,');
  await expect.poll(() => insert).toHaveBeenCalledTimes(2);
  expect(insert.mock.calls.map(([place, target]) => [place, target])).toEqual([
    ['groupWidget', '55'],
    ['likeWidget', 'https://ok/game/isle'],
  ]);
});
