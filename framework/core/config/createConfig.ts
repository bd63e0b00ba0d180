import { calcSource } from '../platform/calcSource';
import { getRequestParameters } from '../platform/getRequestParameters';
import type { Config, PageConfig } from './Config';
import { type GameKind, type GameType, gameKinds } from './gameKinds';
import { createPlatformBlocks } from './platformBlocks';
import { generateNetworkLinks } from './platforms';
import { prices } from './prices';
import { defaults, type ProjectName, projects } from './projects';

/** Combines the page's settings with those of its project and of its kind of game. */
export function createConfig(page: PageConfig, kind: GameKind = 'merge'): Config {
  const { projectName, showFPS, frameRate, noCache, preserveDrawingBuffer, stagingHost } = page;
  const project = projects[projectName];
  if (!project) throw new Error(`Config: unknown project "${projectName}"`);
  const { otherGames = {} } = page;
  for (const [name, platforms] of Object.entries(otherGames)) if (projects[name]) projects[name].platforms = platforms;
  if (page.platforms) project.platforms = page.platforms;
  const basic = { ...project.basic, ...page.settings };
  const { type, subtype }: { type: GameType; subtype?: string } = gameKinds[kind];
  const hidesDebugMode = 'dropDebugMode' in getRequestParameters(globalThis.location?.hash ?? '');
  return {
    ...basic,
    ...createPlatformBlocks(page),
    showFPS,
    frameRate,
    noCache,
    preserveDrawingBuffer,
    stagingHost,
    name: projectName as ProjectName,
    type,
    subtype,
    prefix: projectName,
    version: page.version,
    source: calcSource(page),
    projectLinks: Object.fromEntries(
      Object.keys(otherGames).map((name) => [name, generateNetworkLinks(name, page.hosts, page.debugMode)]),
    ),
    debugMode: Boolean(page.debugMode) && !hidesDebugMode,
    isNative: page.isNative ?? false,
    useStandFbAppId: page.useStandFbAppId ?? false,
    restApiURL: `/${projectName}-rest`,
    staticUrl: page.staticUrl ?? '',
    languages: basic.languages ?? defaults.languagesByType[type] ?? defaults.languages,
    leagues: basic.leagues ?? defaults.leagues,
    prices,
  };
}
