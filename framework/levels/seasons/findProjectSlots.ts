import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { parseVirtualLink } from '../../resources/virtualLinks';
import { SKINS, type Skin } from '../../ui/skins/SKINS';
import type { Level } from '../episodes/Level';
import { type Decorations, projectSkins } from './projectSkins';

/** Returns the rules of the running game for a season. A rule without an answer leaves the choice to the season. */
export function findProjectSlots(season: string): Skin['slots'] {
  const skin = projectSkins[season]?.[quarvel.config.name];
  if (!skin) return {};
  const {
    windows,
    hardWindows,
    singleWindows,
    frames = {},
    patterns = {},
    mission,
    spines = {},
    removeMissions,
    texts,
    otherTexts,
    values,
  } = skin;
  const replaced = new Set(texts?.flat());
  const find = (kind: 'frame' | 'json' | 'url', name?: string) =>
    name && bundles[season]?.[`${kind}s`][name] && `@${season}#${kind}#${name}`;
  const ofMission = (answer: string | undefined) => (argument: Record<string, unknown>) =>
    argument.type === mission?.type ? answer : undefined;
  const map = <T>(names: Record<string, string>, answer: (name: string) => T) =>
    Object.fromEntries(Object.entries(names).map(([slot, name]) => [slot, () => answer(name)]));
  return {
    ...map(frames, (name) => find('frame', name)),
    ...map(patterns, (name) => {
      const pattern = find('url', name);
      return pattern && { pattern };
    }),
    ...(windows && { windowDecors: (window) => decorate({ ...windows, ...(isHard(window) && hardWindows) }, window) }),
    // Hard levels also keep the usual background of their windows.
    ...(hardWindows && { windowBg: (window) => (isHard(window) ? window.image : undefined) }),
    ...(singleWindows && {
      windowDecors: (window) => ({
        ...(SKINS[season]!.slots.windowDecors!(window) as object),
        ...singleWindows[window.name as string],
      }),
    }),
    ...(mission && {
      missionIcon: ofMission(find('frame', mission.icon)),
      missionStar: ({ type }) => find('frame', mission.star?.(type)),
      missionRulesWindow: ofMission(find('json', mission.rules)),
    }),
    ...(removeMissions && { removeMissions: () => removeMissions }),
    spine: ({ json }) => {
      const own = spines[json as string] ?? '';
      const link = own.startsWith('@') ? own : `@${season}#json#${own}`;
      const { bundle, id } = parseVirtualLink(link);
      if (bundles[bundle]?.jsons[id]) return link;
      // A file for one animation doesn't replace others of its name, such as the "json" of every tournament.
      return Object.values(spines).includes(parseVirtualLink(json as string).id) ? json : undefined;
    },
    // The key itself keeps the usual text, and no answer takes the season's.
    ...(texts && {
      localization: ({ key }) => otherTexts?.[key as string] ?? (replaced.has(key as string) ? undefined : key),
    }),
    ...values,
  };
}

const isHard = ({ level }: Record<string, unknown>): boolean => Boolean((level as Level | undefined)?.isHard());

/** Returns the switches of a window's decorations. */
function decorate(rules: Decorations, { name, decors }: Record<string, unknown>): Record<string, unknown> {
  const own = Object.entries(rules).map(([decor, rule]) => [
    decor,
    typeof rule === 'boolean' ? rule : !rule.includes(String(name)),
  ]);
  return { ...(decors as object), ...Object.fromEntries(own) };
}
