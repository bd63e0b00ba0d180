import { projects } from './projects';

export type PlatformName =
  | 'facebook'
  | 'instant'
  | 'android'
  | 'amazon'
  | 'ios'
  | 'ok'
  | 'vk'
  | 'mm'
  | 'mbga'
  | 'nk'
  | 'draugiem'
  | 'plinga'
  | 'fotostrana'
  | 'yandex'
  | 'xsolla';

/** A game's ids and URLs on one platform. */
export interface PlatformSection {
  appId?: string;
  appKey?: string;
  privateKey?: string;
  /** Package name of the Android app. */
  package?: string;
  /** The app's id in the shops of phones. */
  id?: string;
  shortname?: string;
  groupId?: string;
  gameroom_rate_postId?: string;
  dontLikeGameUrl_postId?: string;
  rewarded?: string;
  interstitial?: string;
  unityGameId?: string;
  /** URL of the platform's SDK script. */
  sdk?: string;
  /** URL of the platform's API, where the game calls it directly. */
  api?: string;
  /** URLs of further scripts of the platform, by the name that its adapter uses. */
  scripts?: Record<string, string>;
  /** URL of the platform's payment page, where the game opens it itself. */
  payments?: string;
  /** Service numbers of the products, by product key, where the platform assigns them. */
  products?: Record<string, string>;
  /** URL of the script that fills the platform's widgets on a page. */
  widgets?: string;
  /** Ids of the players who may open test builds. */
  testers?: string[];
  /** The test app, used in debug mode. */
  stand?: { appId?: string; appKey?: string; privateKey?: string; sdk?: string };
}

/** Creates the links to a game's pages on one platform. */
type LinkMaker = (
  section: PlatformSection,
  context: { stand?: string; hosts: Record<string, string>; debugMode: boolean },
) => Links;
type Links = Record<string, string>;

const linkMakers: Partial<Record<PlatformName, LinkMaker>> = {
  facebook: ({ shortname, appId }, { stand, hosts }) => ({
    facebook: `${hosts.facebookApps}/${stand || shortname || appId}`,
  }),
  android: (section, { hosts }) => ({ android: `${hosts.android}/details?id=${section.package}` }),
  amazon: ({ id }, { hosts }) => ({ amazon: `${hosts.amazon}/dp/${id}` }),
  ios: ({ id }, { hosts }) => ({ ios: `${hosts.ios}/app/id${id}` }),
  instant: ({ appId }) => ({ instant: appId! }),
  ok: ({ shortname }, { stand, hosts }) => ({
    web_ok: `${hosts.ok}/game/${stand || shortname}`,
    mobile_ok: `${hosts.mobileOk}/game/${stand || shortname}`,
  }),
  vk: ({ shortname }, { stand, hosts }) => {
    const path = stand ? `app${stand}` : shortname;
    return { web_vk: `${hosts.vk}/${path}`, mobile_vk: `vk://${hosts.vk?.replace(/^\w+:\/\//, '')}/${path}` };
  },
  mm: ({ appId }, { stand, hosts }) => ({
    web_mm: `${hosts.mm}/apps/${stand || appId}`,
    mobile_mm: `${hosts.mobileMm}/apps/${stand || appId}`,
  }),
  mbga: ({ appId }, { hosts, debugMode }) => ({
    mbga: `${(debugMode && hosts.mbgaSandbox) || hosts.mbga}/game/${appId}/play`,
    sp_mbga: `${hosts.spMbga}/_pf_install?game_id=${appId}`,
  }),
  nk: ({ appId }, { hosts }) => ({ nk: `${hosts.nk}#gry-online/${appId}` }),
  draugiem: ({ appId }, { hosts }) => ({ draugiem: `${hosts.draugiem}/${appId}` }),
  fotostrana: ({ appId }, { stand, hosts }) => ({ fotostrana: `${hosts.fotostrana}/app/${stand || appId}` }),
};

/** Fields with a game's id, where it isn't in `appId`. */
const idFields: Partial<Record<PlatformName, 'package' | 'id'>> = { android: 'package', ios: 'id', amazon: 'id' };

/** Returns the project's id on a platform, or an empty string where the game isn't published. */
export const projectAddedToNetwork = (project: string, platform: PlatformName): string =>
  projects[project]?.platforms?.[platform]?.[idFields[platform] ?? 'appId'] ?? '';

/** Lists the platforms on which a project is published. */
export function listPlatforms(project: string): [PlatformName, PlatformSection][] {
  const platforms = Object.entries(projects[project]?.platforms ?? {}) as [PlatformName, PlatformSection][];
  return platforms.filter(([platform]) => projectAddedToNetwork(project, platform));
}

/** Returns the links to a project's pages, by source. */
export function generateNetworkLinks(project: string, hosts: Links = {}, debugMode = false): Links {
  const links = listPlatforms(project).map(([platform, section]) =>
    linkMakers[platform]?.(section, { hosts, debugMode, stand: debugMode ? section.stand?.appId : undefined }),
  );
  return Object.assign({}, ...links);
}
