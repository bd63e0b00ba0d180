/*
 * Compares window names by searching the source text, without running any of that code.
 * `readFolder` supplies the sources, `listNames` collects the first group of each match, and the
 * test takes the registered and optional names away from the opened ones. A name put together at
 * run time stays unseen.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const readFolder = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.ts$/.test(file) && !/\.test\.ts$|gallery|testing/.test(file))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'));
const listNames = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, name]) => name!);

/** Patterns of code that opens a window by name, and of tables with window names. */
const opens = new RegExp(
  [
    String.raw`(?:showWindow|windows\s*\.open|oneWindow|createGuideButton)\(\s*`,
    String.raw`\bopenWindow\(\s*\{[^}]*\},\s*`,
    String.raw`\b(?:window|onClickWindow|class|view|startWindow|finishView|rulesWindow|lastChanceView):\s*`,
    String.raw`\bconst \w+ = (?='\w+Window')`,
  ].join('|'),
);
/**
 * Finds `HeroWindow` in `showWindow('HeroWindow')`. The name must be in single quotes and end in
 * "Window".
 */
const opened = new RegExp(`(?:${opens.source})'(\\w+Window)'`, 'g');
const registered = /\.(?:register|registerLate)\(\s*'(\w+)'/g;
/** Windows that only some games register. Their counters and icons open them only in those games. */
const optional = [
  'BonusRoundWindow',
  'CanUpgradeHeroWindow',
  'ChampionWindow',
  'CryptexWindow',
  'ExpInfoWindow',
  'HeroWindow',
  'KnockoutVictoryWindow',
  'LockedStarChestWindow',
  'NativeInstallWindow',
  'RegionsWindow',
  'StarChestWindow',
];

test.each([
  ['the merge game and games with levels', ['framework', 'merge', 'start']],
  ['games with levels alone', ['framework', 'start']],
])('every window that the code of %s opens by name is registered', (_games, folders) => {
  const texts = folders.flatMap(readFolder);
  const known = new Set([...optional, ...texts.flatMap((text) => listNames(text, registered))]);
  const wanted = new Set(texts.flatMap((text) => listNames(text, opened)));
  // Guards the patterns themselves: if they stopped matching, the next check would compare an
  // empty list and pass.
  expect(wanted.size).toBeGreaterThan(30);
  expect([...wanted].filter((name) => !known.has(name))).toEqual([]);
});
