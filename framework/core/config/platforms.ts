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

/** What a platform knows a game by. */
export interface PlatformSection {
  appId?: string;
  appKey?: string;
  privateKey?: string;
  /** Android's name of the game. */
  package?: string;
  /** Its number in the shops of phones. */
  id?: string;
  shortname?: string;
  groupId?: string;
  gameroom_rate_postId?: string;
  dontLikeGameUrl_postId?: string;
  rewarded?: string;
  interstitial?: string;
  unityGameId?: string;
  /** The address of its kit, a script for our page. */
  sdk?: string;
  /** The address of its own service, where the game asks that itself. */
  api?: string;
  /** The address of the script that fills its places on pages. */
  widgets?: string;
  /** The players who see builds for tests. */
  testers?: string[];
  /** The game's twin for tests. */
  stand?: { appId?: string; appKey?: string; privateKey?: string; sdk?: string };
}

/** The page that each platform gives the game. */
type LinkMaker = (section: PlatformSection, context: { stand?: string; hosts: Record<string, string> }) => Links;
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
  mbga: ({ appId }, { hosts }) => ({
    mbga: `${hosts.mbga}/game/${appId}/play`,
    sp_mbga: `${hosts.spMbga}/_pf_install?game_id=${appId}`,
  }),
  nk: ({ appId }, { hosts }) => ({ nk: `${hosts.nk}#gry-online/${appId}` }),
  draugiem: ({ appId }, { hosts }) => ({ draugiem: `${hosts.draugiem}/${appId}` }),
  fotostrana: ({ appId }, { stand, hosts }) => ({ fotostrana: `${hosts.fotostrana}/app/${stand || appId}` }),
};

/** What a project is known by on a platform; an empty text where it isn't published. */
export function projectAddedToNetwork(project: string, platform: PlatformName): string {
  const section = projects[project]?.platforms?.[platform];
  if (!section) return '';
  if (platform === 'android') return section.package ?? '';
  return (platform === 'ios' || platform === 'amazon' ? section.id : section.appId) ?? '';
}

/** The platforms that a project is published on. */
export function listPlatforms(project: string): [PlatformName, PlatformSection][] {
  const platforms = Object.entries(projects[project]?.platforms ?? {}) as [PlatformName, PlatformSection][];
  return platforms.filter(([platform]) => projectAddedToNetwork(project, platform));
}

/** Where players find a project on each platform. */
export function generateNetworkLinks(project: string, hosts: Links = {}, debugMode = false): Links {
  const links = listPlatforms(project).map(([platform, section]) =>
    linkMakers[platform]?.(section, { hosts, stand: debugMode ? section.stand?.appId : undefined }),
  );
  return Object.assign({}, ...links);
}
