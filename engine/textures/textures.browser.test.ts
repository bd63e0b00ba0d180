import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ColorLayer, engineHooks, NineSlice, resources, type Scene, Sprite, spriteFrames, TiledSprite } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';
import { textures } from './textures';

/**
 * A sheet with two frames: "flag" (red, green and blue stripes, cut out of a larger image) and "tower" (yellow above
 * white).
 */
const sheet = `<?xml version="1.0"?><plist version="1.0"><dict><key>frames</key><dict>
<key>flag</key><dict><key>frame</key><string>{{0,0},{30,10}}</string><key>offset</key><string>{5,-10}</string>
<key>sourceSize</key><string>{60,30}</string></dict>
<key>tower</key><dict><key>frame</key><string>{{0,10},{10,20}}</string><key>offset</key><string>{0,0}</string>
<key>sourceSize</key><string>{10,20}</string></dict>
</dict></dict></plist>`;

function drawSheet(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 32;
  const pen = canvas.getContext('2d')!;
  const paint = (color: string, x: number, y: number) => {
    pen.fillStyle = color;
    pen.fillRect(x, y, 10, 10);
  };
  paint('#f00', 0, 0);
  paint('#0f0', 10, 0);
  paint('#00f', 20, 0);
  paint('#ff0', 0, 10);
  paint('#fff', 0, 20);
  return canvas;
}

let scene: Scene;
beforeEach(async () => {
  scene = await startEngine();
  textures.add('sheets/test.png', drawSheet());
  resources.install('sheets/test.plist', sheet);
  spriteFrames.add('sheets/test.plist');
});
afterEach(() => vi.restoreAllMocks());

test('a sprite has the original size, and its trimmed texture keeps its place', () => {
  const sprite = add(scene, new Sprite('#flag'), 100, 100);
  expect([sprite.width, sprite.height]).toEqual([60, 30]);
  // The flag's box is 60 wide, and its middle is at x = 100. The trimmed part is from x = 90 to 120, and its middle is
  // 10 below that of the box.
  expect([85, 95, 105, 115, 125].map((x) => colorAt(x, 90))).toEqual([
    '000000',
    'ff0000',
    '00ff00',
    '0000ff',
    '000000',
  ]);
  expect(colorAt(105, 100)).toBe('000000');
  sprite.flippedX = true;
  expect([75, 85, 95, 105, 115].map((x) => colorAt(x, 90))).toEqual(['000000', '0000ff', '00ff00', 'ff0000', '000000']);
  const tower = add(scene, new Sprite('tower'), 200, 100);
  expect([tower.width, tower.height]).toEqual([10, 20]);
  expect([colorAt(200, 105), colorAt(200, 95)]).toEqual(['ffff00', 'ffffff']);
});

test('nine-slice and tiled sprites fill their size', () => {
  const panel = add(scene, new NineSlice('flag', { left: 25, right: 15, top: 10, bottom: 10 }), 200, 150);
  panel.setContentSize(160, 30);
  // The corners keep their width; the middle takes the rest.
  expect([135, 148, 200, 258].map((x) => colorAt(x, 140))).toEqual(['000000', 'ff0000', '00ff00', '0000ff']);
  add(scene, new TiledSprite('tower', 40, 40), 50, 50);
  expect(
    [
      [35, 65],
      [35, 55],
      [65, 45],
      [65, 35],
    ].map(([x, y]) => colorAt(x!, y!)),
  ).toEqual(['ffff00', 'ffffff', 'ffff00', 'ffffff']);
});

test('opacity and colour reach children only where they cascade', () => {
  const parent = add(scene, new ColorLayer(0xffffff, 100, 100));
  add(parent, new ColorLayer(0xffffff, 50, 100));
  parent.color = 0xff0000;
  expect([colorAt(25, 50), colorAt(75, 50)]).toEqual(['ffffff', 'ff0000']);
  parent.cascadeColor = true;
  expect(colorAt(25, 50)).toBe('ff0000');
  parent.opacity = 51;
  expect([colorAt(25, 50), colorAt(75, 50)]).toEqual(['5c0000', '330000']);
  parent.cascadeOpacity = false;
  expect([colorAt(25, 50), colorAt(75, 50)]).toEqual(['ff0000', '330000']);
});

test('a sprite keeps its link and resolves it again', () => {
  let target = 'flag';
  vi.spyOn(engineHooks, 'resolveFrame').mockImplementation(() => target);
  const sprite = new Sprite('@unit#frame#banner');
  const panel = new NineSlice();
  panel.setSpriteFrame(sprite.getSpriteFrame());
  expect([panel.virtualFrameName, panel.spriteFrameName]).toEqual(['@unit#frame#banner', 'flag']);
  // Shows what the link leads to now. With a broken link, the old texture stays.
  for (target of ['tower', 'gone']) {
    for (const node of [sprite, panel]) {
      node.refreshVirtualSpriteFrame();
      expect([node.virtualFrameName, node.getSpriteFrame().width]).toEqual(['@unit#frame#banner', 10]);
    }
  }
  sprite.setSpriteFrame('flag');
  sprite.refreshVirtualSpriteFrame();
  expect([sprite.virtualFrameName, sprite.width]).toEqual(['', 60]);
  target = 'sheets/test.png';
  expect(new Sprite('@unit#url#sheet').virtualFrameName).toBe('@unit#url#sheet');
});

test('a missing frame is reported once, and the game continues', () => {
  const report = vi.spyOn(engineHooks, 'report').mockImplementation(() => {});
  add(scene, new Sprite('nowhere'), 50, 50);
  add(scene, new Sprite('nowhere'), 50, 50);
  new Sprite();
  new Sprite(null);
  new Sprite(undefined);
  new NineSlice('');
  expect(colorAt(50, 50)).toBe('000000');
  const messages = report.mock.calls.map(([error]) => error.message);
  expect(messages).toEqual(['Frame not found: nowhere', 'broken frame: undefined', 'broken frame: ']);
});

test('frames are removed with their image, and a sprite that shows one keeps it', () => {
  add(scene, new Sprite('tower'), 50, 50);
  expect(colorAt(50, 55)).toBe('ffff00');
  spriteFrames.removeByTexture('sheets/test.png');
  textures.remove('sheets/test.png');
  expect([spriteFrames.has('tower'), textures.get('sheets/test.png')]).toEqual([false, undefined]);
  expect(colorAt(50, 55)).toBe('ffff00');
});
