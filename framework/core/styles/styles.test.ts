import { beforeEach, expect, test } from 'vitest';
import { addFonts } from './addFonts';
import { Color } from './Color';
import { clone } from './clone';
import { FONTS } from './FONTS';
import type { FontStyle } from './FontStyle';
import { overrideColors } from './overrideColors';
import { overrideFonts } from './overrideFonts';
import { overrideStyles } from './overrideStyles';
import { finishTables, styleTable } from './styles';
import { increaseStylesByKoef } from './updateSizes';

const brown = new Color(60, 45, 25);
let fonts: Record<string, FontStyle>;

beforeEach(() => {
  fonts = overrideFonts({}, { TEXT: { size: 40, color: brown, stroke: { color: brown, size: 2 } } });
});

test('changing a colour in place changes every font that uses it', () => {
  overrideColors({ brown }, { brown: new Color(1, 2, 3), added: new Color(4, 5, 6) });
  expect(fonts.TEXT!.stroke!.color.hex).toBe(0x010203);
  brown.set(new Color(60, 45, 25));
});

test('a font that is overridden without an outline loses its outline and keeps its colour', () => {
  overrideFonts(fonts, { TEXT: { size: 50 } });
  expect(fonts.TEXT).toEqual({ size: 50, color: brown, stroke: undefined, shadow: undefined, fnt: true });
});

test('styles are merged key by key; lists, colours and fonts are replaced as a whole', () => {
  const base = { place: { x: 1, y: 2 }, list: [1, 2], font: fonts.TEXT, color: brown };
  const changed = overrideStyles(base, { place: { y: 5 }, list: [3], font: { size: 9 } }, { copy: true });
  expect(changed).toEqual({ place: { x: 1, y: 5 }, list: [3], font: { size: 9 }, color: brown });
  expect(base.place.y).toBe(2);
  expect(clone(base, true).font).toBe(fonts.TEXT);
  expect(clone(base, true).color).not.toBe(brown);
});

test('changes of the game also apply to tables and fonts that are loaded later', () => {
  finishTables((name, table) => {
    if (name === 'Late') overrideStyles(table, { place: { x: 5 } });
  });
  expect(styleTable('Late', { place: { x: 1, y: 2 } })).toEqual({ place: { x: 5, y: 2 } });
  overrideFonts(FONTS, { LATE_TITLE: { size: 50 } });
  addFonts({ LATE_TITLE: { size: 40 }, LATE_TEXT: { size: 30 } });
  expect([FONTS.LATE_TITLE!.size, FONTS.LATE_TEXT!.size]).toEqual([50, 30]);
});

test('lengths are scaled to whole numbers; colours, lists and fractions are not', () => {
  const shared = { x: 10 };
  const table = {
    width: 2.5,
    dy: -2.5,
    delay: 0.5,
    anchor: { x: 0.5 },
    byMode: [1.5, 2, 3],
    list: [shared],
    brown,
    shared,
  };
  increaseStylesByKoef(table, 1, new Set());
  expect(table).toMatchObject({ width: 3, dy: -2, delay: 0.5, anchor: { x: 0.5 }, byMode: [1.5, 2, 3] });
  increaseStylesByKoef(table, 2, new Set());
  expect(shared.x).toBe(20);
  expect(brown.r).toBe(60);
});
