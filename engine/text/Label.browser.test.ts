import { beforeEach, describe, expect, test } from 'vitest';
import { director, Label, type Scene } from '..';
import { add, startEngine } from '../testing/startEngine';

let scene: Scene;
beforeEach(async () => {
  scene = await startEngine();
});

/** Returns the rectangle around all drawn pixels, from the lower left corner, and the most frequent colours. */
function drawn() {
  const image = new Image();
  image.src = director.screenshot();
  return image.decode().then(() => {
    const { width, height } = image;
    const pen = new OffscreenCanvas(width, height).getContext('2d')!;
    pen.drawImage(image, 0, 0);
    const { data } = pen.getImageData(0, 0, width, height);
    const xs: number[] = [];
    const ys: number[] = [];
    const colors = new Set<string>();
    for (let i = 0; i < data.length; i += 4) {
      const [red, green, blue] = data.subarray(i, i + 3);
      if (red! + green! + blue! < 60) continue;
      xs.push((i / 4) % width);
      ys.push(height - Math.floor(i / 4 / width));
      colors.add(((1 << 24) | (red! << 16) | (green! << 8) | blue!).toString(16).slice(1));
    }
    return { left: Math.min(...xs), right: Math.max(...xs), bottom: Math.min(...ys), top: Math.max(...ys), colors };
  });
}

describe('lines', () => {
  test('a text is wrapped to fit its width', () => {
    const label = new Label('one two three', { size: 20 });
    const whole = label.width;
    expect(label.lines).toEqual(['one two three']);
    label.setStyle({ width: Math.ceil(whole * 0.7) });
    expect(label.lines).toEqual(['one two', 'three']);
    expect(label.width).toBe(Math.ceil(whole * 0.7));
    label.setText('one\ntwo');
    expect(label.lines).toEqual(['one', 'two']);
    const { height } = label;
    label.setFontSize(10);
    expect(label.height).toBeLessThan(height);
    label.setStyle({ lineHeight: 50 });
    expect(label.height).toBe(100);
  });

  test('scripts without spaces wrap between words, but not before a full stop, and a long word is cut', () => {
    const widthOf = (text: string) => new Label(text, { size: 20 }).width;
    expect(new Label('漢字漢字。', { size: 20, width: widthOf('漢字漢字') }).lines).toEqual(['漢字', '漢字。']);
    for (const lines of [
      ['3人のごほうびを', '集めてください'],
      ['ルビー', '完成済み'],
      ['お宝の一部が', 'なくなって'],
      ['全部', '消したら'],
      ['今日からの', 'クローゼット'],
      ['間違えた？', 'ここをタップ'],
      ['全部そろえると', 'OKが出る'],
      ['花の', '時間内に'],
      ['现在你会玩', '《石头》了'],
    ]) {
      const width = widthOf(lines[0]! + lines[1]!.slice(0, 2));
      expect(new Label(lines.join(''), { size: 20, width }).lines).toEqual(lines);
    }
    expect(new Label('「漢字」シャツー', { size: 20, width: widthOf('漢字漢字漢') }).lines).toEqual([
      '「漢字」',
      'シャツー',
    ]);
    expect(new Label('un mot « cité » !', { size: 20, width: widthOf('un mot « cité ') }).lines).toEqual([
      'un mot',
      '« cité » !',
    ]);
    expect(new Label('ブースター。', { size: 20, width: widthOf('ブースター') }).lines).toEqual(['ブース', 'ター。']);
    expect(new Label('mmmmmm', { size: 20, width: widthOf('mmmm') }).lines).toEqual(['mmmm', 'mm']);
  });

  test('emoji are never cut in half, not even in a line too narrow for one', () => {
    const two = new Label('😂😂', { size: 20 }).width;
    expect(new Label('😂😂😂😂', { size: 20, width: 1.45 * two }).lines).toEqual(['😂😂', '😂😂']);
    expect(new Label('😂😂', { size: 20, width: 1 }).lines).toEqual(['😂', '😂']);
  });
});

test("letters are inside the text's box, on the requested side", async () => {
  const label = add(scene, new Label('HHH', { size: 40, width: 200, height: 100 }), 200, 150);
  const left = await drawn();
  expect(left.left).toBeGreaterThanOrEqual(100);
  expect(left.left).toBeLessThan(110);
  expect(left.top).toBeLessThanOrEqual(200);
  expect(left.top).toBeGreaterThan(185);
  label.setStyle({ align: 'right', verticalAlign: 'bottom' });
  const right = await drawn();
  expect(right.right).toBeLessThanOrEqual(300);
  expect(right.right).toBeGreaterThan(290);
  expect(right.bottom).toBeGreaterThanOrEqual(100);
  expect(right.bottom).toBeLessThan(115);
});

test('a short line of a right-to-left text begins at the right, below the longest line', async () => {
  // Only the second line is visible.
  const label = add(scene, new Label(`${'\u00a0'.repeat(20)}\nمم`, { size: 40 }), 200, 150);
  const { left, right } = await drawn();
  expect(left).toBeGreaterThan(200);
  expect(right).toBeCloseTo(200 + label.width / 2, -1);
});

test("outline and shadow surround the letters and don't change the size", async () => {
  const label = add(scene, new Label('H', { size: 80, color: 0xff0000 }), 200, 150);
  const { width, height } = label;
  const plain = await drawn();
  label.setStyle({ stroke: { color: 0x00ff00, size: 6 }, shadow: { color: 0x0000ff, x: 20, y: -20, blur: 0 } });
  const decorated = await drawn();
  expect([label.width, label.height]).toEqual([width, height]);
  expect(plain.left - decorated.left).toBeCloseTo(6, -0.3);
  expect(decorated.right - plain.right).toBeCloseTo(26, -0.3);
  expect(plain.bottom - decorated.bottom).toBeCloseTo(26, -0.3);
  expect(decorated.top - plain.top).toBeCloseTo(6, -0.3);
  expect([...decorated.colors]).toEqual(expect.arrayContaining(['ff0000', '00ff00', '0000ff']));
  label.color = 0x0000ff;
  expect([...(await drawn()).colors].filter((color) => !color.startsWith('0000'))).toEqual([]);
});

test('a text is visible at any screen resolution', async () => {
  for (const pixelsPerUnit of [1.1, 1.37, 1.7]) {
    director.setDesignSize(400 / pixelsPerUnit, 300 / pixelsPerUnit);
    for (let size = 10; size < 20; size++) {
      const label = add(scene, new Label('HH', { size }), 50, 50);
      expect((await drawn()).colors.size, `size ${size} at ${pixelsPerUnit}`).toBeGreaterThan(0);
      label.removeFromParent();
    }
  }
});

test('a text stays sharp after a change of the screen, also if it was outside the scene meanwhile', async () => {
  const labels = [0, 1].map((x) => add(scene, new Label('HH', { size: 15 }), 50 * x, 50));
  await drawn();
  labels[1]!.removeFromParent({ cleanup: false });
  director.setDesignSize(400 / 1.5, 300 / 1.5);
  scene.addChild(labels[1]!);
  await drawn();
  expect(labels.map(({ ownView }) => ownView.texture.source.resolution)).toEqual([1.5, 1.5]);
});
