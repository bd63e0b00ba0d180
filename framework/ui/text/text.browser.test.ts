import { beforeAll, describe, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { device } from '../../core/platform/device';
import { FONTS } from '../../core/styles/FONTS';
import { Layout } from '../layout/Layout';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { evenLines } from './evenLines';
import { generateOnlyText } from './generateOnlyText';
import { generateTTFText } from './generateTTFText';
import { ImageFont } from './ImageFont';

let scene: FixedWidthScene;
beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});

const font = { size: 50, name: 'default' };

describe('a text', () => {
  test.each([
    ['one long word', 'Geschwindigkeitsbegrenzung'],
    ['right to left', 'مرحبا بك في الجزيرة، اجمع ثلاث ثمار متشابهة'],
    ['many words', 'Pineapples first, heroics later, and never the other way round on this island!'],
    ['far too long a word', 'Muvaffakiyetsizleştiricileştiriveremeyebileceklerimizdenmişsinizcesine'],
  ])('stays in its box: %s', (_name, text) => {
    for (const width of [0, 200]) {
      const label = generateOnlyText(text, font);
      label.setDimensions(width);
      label.fitTo(200, 80);
      expect(label.width).toBeLessThanOrEqual(200);
      expect(label.height).toBeLessThanOrEqual(80);
      expect(label.fontSize).toBeGreaterThanOrEqual(5);
    }
  });

  test('shrinks instead of breaking a word', () => {
    const label = generateOnlyText('Two Geschwindigkeiten', font);
    label.setDimensions(300);
    label.fitTo(300, 200);
    expect(label.lines).toEqual(['Two', 'Geschwindigkeiten']);
  });

  test.each([560, 700, 1000])('has no single word on the last line in a box of width %i', (width) => {
    const label = generateOnlyText('Even the most evil ent is a great source of good wood, dear friend! Chop!', font);
    label.setDimensions(width);
    const { length } = label.lines;
    evenLines(label, width);
    const letters = label.lines.map((line) => line.length);
    expect(letters).toHaveLength(length);
    expect(Math.min(...letters)).toBeGreaterThan(Math.max(...letters) / 2);
  });

  test('is as large as a height allows, and readable with height 0', () => {
    const label = generateOnlyText('My favourite place in the whole kingdom, if only the ents were not so loud!', font);
    label.setDimensions(400);
    label.fitToHeight(150);
    expect(label.height).toBeLessThanOrEqual(150);
    label.setFontSize(label.fontSize + 1);
    expect(label.height).toBeGreaterThan(150);
    label.fitToHeight(-20);
    expect(label.fontSize).toBe(5);
  });

  test('types itself without moving a word, and shows everything on request', () => {
    const done = vi.fn();
    const label = generateOnlyText('Pineapples first, heroics later!', font);
    label.setDimensions(450);
    scene.addChild(label);
    const { lines, height } = label;
    label.byLetterAnimation({ speed: 0.1, delay: 0, callback: done });
    director.step(1);
    expect(label.text.length).toBeGreaterThan(5);
    expect(lines[0]).toContain(label.lines[0]);
    expect(label.height).toBe(height);
    label.byLetterAnimationFinish();
    label.byLetterAnimationFinish();
    expect(label.lines).toEqual(lines);
    expect(done).toHaveBeenCalledOnce();
    label.removeFromParent();
    label.setString('too late');
    expect(label.text).not.toBe('too late');
  });

  test("fades in on a phone's browser before it calls back", () => {
    vi.spyOn(device, 'isMobile', 'get').mockReturnValue(true);
    const done = vi.fn();
    const label = generateOnlyText('Pineapples first!', font);
    scene.addChild(label);
    label.byLetterAnimation({ callback: done });
    expect([label.text, done.mock.calls.length]).toEqual(['Pineapples first!', 0]);
    director.step(1);
    expect(done).toHaveBeenCalledOnce();
    vi.restoreAllMocks();
  });
});

describe('numbers', () => {
  test('use letter images if all their letters exist', () => {
    expect(generateTTFText('12:30', font)).toBeInstanceOf(ImageFont);
    expect(generateTTFText('x5', font)).toBeInstanceOf(ImageFont);
    expect(generateTTFText('5%', font)).not.toBeInstanceOf(ImageFont);
  });

  test.each([
    [51, 41],
    [52, 56],
    [100, 72],
  ])('of size %d use the glyphs of size %d', (size, drawn) => {
    const text = new ImageFont('0', { size, name: 'default' });
    expect(text.scaleX).toBeCloseTo(size / drawn);
  });

  test('have equal widths in a timer', () => {
    const width = (text: string) => new ImageFont(text, FONTS.SMALL_WHITE_TEXT!, { fixedNumberWidth: true }).width;
    expect(width('11')).toBe(width('08'));
  });
});

test('a row follows the reading direction, so that images are on the left of Arabic words', () => {
  const order = (text: string) => {
    const [label, value] = [generateOnlyText(text, FONTS.BUTTON_TEXT!), generateOnlyText('12', FONTS.BUTTON_TEXT!)];
    new Layout([label, value], { margin: 10 });
    return label.x < value.x;
  };
  expect(['Prize:', 'الجائزة:'].map(order)).toEqual([true, false]);
});
