import { beforeEach, expect, test } from 'vitest';
import type { ProjectName } from '../../core/config/projects';
import { Messages } from '../../core/Messages';
import { missionTypes } from '../../data/missionTypes';
import { findProjectSlots } from '../../levels/seasons/findProjectSlots';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { windowDecorators } from '../window/Decors';
import { SkinManager } from './SkinManager';

const { TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY } = missionTypes;

beforeEach(() => {
  quarvel.skins = new SkinManager();
});

function switchOn(...features: string[]): void {
  Object.assign(quarvel, { eventManager: { listCurrentFeatures: () => features } });
  quarvel.skins.update();
}

function play(name: ProjectName, season: string): void {
  quarvel.config = { ...quarvel.config, name };
  quarvel.skins = new SkinManager(findProjectSlots);
  switchOn(season);
}

test('the last running season selects the decorations, and some windows have separate ones', () => {
  const position = { x: 0, y: 0 };
  Object.assign(windowDecorators, { xmas_window_1: { position }, xmas_window_2: { position } });
  const listWorn = (name: string, window = {}) => {
    const usual = { leaves_left: true, star: true };
    const decors = quarvel.skins.getSlot<object>('windowDecors', { name, decors: usual, window })!;
    return Object.entries(decors).flatMap(([key, isOn]) => (isOn ? [key] : []));
  };
  switchOn('xmas', 'sale');
  expect(listWorn('any')).toEqual(['star', 'xmas_window_1', 'xmas_window_2']);
  switchOn('xmas', 'halloween');
  expect(listWorn('any')).toEqual(['web_top', 'web_bottom', 'pumpkin_animation']);
  expect(listWorn('settingswindow')).toEqual(['web_bottom', 'pumpkins', 'candle_animation']);
  expect(listWorn('piggybankwindow')).toEqual(listWorn('any'));
  expect(listWorn('piggybankwindow', { helpButton: {} })).toContain('owls_animation');
  switchOn('black_friday');
  expect(listWorn('favoritesalewindow')).toEqual(['leaves_left', 'star', 'black_friday_balloon', 'black_friday_label']);
  switchOn();
  expect(listWorn('any')).toEqual(['leaves_left', 'star']);
});

test('a season replaces the texts and images that it has, and pauses the tournaments that it has none for', () => {
  bundles.easter = {
    urls: {},
    jsons: { hero_json: 'hero' },
    frames: { [`mission_icon_${TYPE_COLLECT_MARK}_png`]: '#' },
  };
  Messages.setDictionary({ Title: 'Roses', Rules: 'Collect them', 'Easter.Title': 'Eggs' });
  const look = () => [
    Messages.get('messages:Title'),
    Messages.get('Rules'),
    quarvel.skins.getSlot('missionIcon', { type: TYPE_COLLECT_MARK }),
    quarvel.skins.getSlot('removeMissions'),
    quarvel.skins.getSlot('spine', { json: '@hero#json#hero_json' }),
    quarvel.skins.getSlot('spine', { json: '@hero#json#dog_json' }),
  ];
  const usual = ['Roses', 'Collect them', undefined, undefined, '@hero#json#hero_json', '@hero#json#dog_json'];
  switchOn('valentines');
  expect(look()).toEqual(usual);
  switchOn('easter');
  expect(look()).toEqual([
    'Eggs',
    'Collect them',
    `@easter#frame#mission_icon_${TYPE_COLLECT_MARK}_png`,
    [TYPE_COMBO, TYPE_BURN_NEARBY],
    '@easter#json#hero_json',
    '@hero#json#dog_json',
  ]);
});

test("a game's own rules for a season come first", () => {
  bundles.valentines = { urls: { valentines_pattern_bg_png: 'hearts.png' }, jsons: {}, frames: { icon_bg_png: '#' } };
  play('brothline', 'valentines');
  const look = (name: string) => quarvel.skins.getSlot<Record<string, boolean>>('windowDecors', { name })!;
  expect(quarvel.skins.getSlot('gameSceneBg')).toEqual({ pattern: '@valentines#url#valentines_pattern_bg_png' });
  expect(quarvel.skins.getSlot('iconBg')).toBe('@valentines#frame#icon_bg_png');
  expect([look('any').valentines_decor_right, look('leaderswindow').valentines_decor_right]).toEqual([true, false]);
  const [letters, sale] = ['Missions.LetterTournament.Title', 'BoostersSaleWindow.title'] as const;
  const texts = [letters, sale].flatMap((key) => [key, `Valentine.${key}`]);
  Messages.setDictionary(Object.fromEntries(texts.map((text) => [text, text])));
  expect([Messages.get(letters), Messages.get(sale)]).toEqual([`Valentine.${letters}`, sale]);
});

test("a season's animation of one tournament leaves the others alone, though their files have the same name", () => {
  bundles.valentines = { urls: {}, jsons: { json: 'tulips', icon_json: 'icon' }, frames: {} };
  play('gumdrift', 'valentines');
  const asked = ['@tulpan_tournament#json#json', '@magic_tournament#json#json'];
  expect(asked.map((json) => quarvel.skins.getSlot('spine', { json }))).toEqual(['@valentines#json#json', asked[1]]);
});

test("Halloween's windows and flying letters differ from game to game", () => {
  const star = { cardmarrow: 'mission_letter_png', whiskertumble: 'mission_star_1_png' };
  bundles.halloween = { urls: {}, jsons: {}, frames: Object.fromEntries(Object.values(star).map((id) => [id, '#'])) };
  const look = (name: ProjectName, title: string) => {
    play(name, 'halloween');
    const decors = quarvel.skins.getSlot<object>('windowDecors', { name: title, decors: { leaves_left: true } })!;
    const worn = Object.entries(decors).flatMap(([key, isOn]) => (isOn ? [key] : []));
    return [worn, quarvel.skins.getSlot('missionStar', { type: 1 })];
  };
  expect(look('brothline', 'victorywindow')).toEqual([['web_bottom'], undefined]);
  expect(look('cardmarrow', 'missionwindow')).toEqual([
    ['web_bottom', 'pumpkin_animation'],
    `@halloween#frame#${star.cardmarrow}`,
  ]);
  expect(look('whiskertumble', 'settingswindow')).toEqual([
    ['web_bottom', 'pumpkin_animation', 'pumpkins', 'candle_animation'],
    `@halloween#frame#${star.whiskertumble}`,
  ]);
});

test('Christmas leaves the windows of hard levels alone in one game, and Easter the scenes around the levels', () => {
  bundles.xmas = { urls: {}, jsons: {}, frames: { window_bg_png: '#' } };
  const images = (['gumdrift', 'candlewick'] as const).map((name) => {
    play(name, 'xmas');
    return quarvel.skins.getSlot('windowBg', { image: 'red', level: { isHard: () => true } });
  });
  expect(images).toEqual(['red', '@xmas#frame#window_bg_png']);
  bundles.easter = { urls: { pattern_bg: '#' }, jsons: {}, frames: {} };
  bundles.sidebar = { urls: {}, jsons: { easter_letter_json: '#' }, frames: {} };
  play('brothline', 'easter');
  const { skins } = quarvel;
  expect([skins.getSlot('sceneBg'), skins.getSlot('gameSceneBg')]).toEqual([
    undefined,
    { pattern: '@easter#url#pattern_bg' },
  ]);
  const json = '@mission_icons#json#letter_tournament_json';
  expect(skins.getSlot('spine', { json })).toBe('@sidebar#json#easter_letter_json');
});
