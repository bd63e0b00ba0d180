import type { PageConfig } from './Config';
import { generateNetworkLinks, listPlatforms, type PlatformName, type PlatformSection } from './platforms';

export interface PlatformBlock
  extends Pick<
    PlatformSection,
    'appId' | 'appKey' | 'privateKey' | 'sdk' | 'scripts' | 'api' | 'payments' | 'products' | 'testers' | 'widgets'
  > {
  /** URL of the game's page on the platform. */
  url?: string;
  /** URL that receives a request for each installation that an ad has brought. */
  installPostback?: string;
}

/** Platform settings in the form that the game reads them. */
export interface PlatformBlocks {
  /** URLs and ids, by platform and by source. */
  sections: Record<string, PlatformBlock>;
  instantAds?: { rewarded: string; interstitial: string };
  /** Pages for ratings, help and feedback, by the player's source. */
  rate: { urls: Record<string, string> };
  helpURL: Record<string, string>;
  dontLikeGameUrl: Record<string, string | false>;
}

type BlockMaker = (blocks: PlatformBlocks, section: PlatformSection, hosts: Record<string, string>) => void;

const post = (page: string, id?: string) => (id ? `${page}/posts/${id}` : page);

const blockMakers: Partial<Record<PlatformName, BlockMaker>> = {
  facebook({ rate, helpURL, dontLikeGameUrl }, section, hosts) {
    const page = `${hosts.facebook}/${section.groupId}`;
    helpURL.default = page;
    rate.urls.gameroom = post(page, section.gameroom_rate_postId);
    rate.urls.facebook = `${hosts.facebook}/games/manage/`;
    dontLikeGameUrl.default = post(page, section.dontLikeGameUrl_postId);
  },
  instant(blocks, { appId, rewarded, interstitial, groupId }, hosts) {
    blocks.instantAds = { rewarded: `${appId}_${rewarded}`, interstitial: `${appId}_${interstitial}` };
    blocks.helpURL.instant = `${hosts.facebook}/${groupId}`;
  },
  android({ rate, sections }, section, hosts) {
    rate.urls.android = `market://details?id=${section.package}`;
    if (section.unityGameId)
      sections.android!.installPostback = `${hosts.unityAds}/games/${section.unityGameId}/install`;
  },
  amazon({ rate, dontLikeGameUrl }, section) {
    rate.urls.amazon = `amzn://apps/android?p=${section.package}`;
    dontLikeGameUrl.amazon = false;
  },
  ios({ rate }, { id }, hosts) {
    rate.urls.ios = `${hosts.ios?.replace(/^\w+:/, 'itms-apps:')}/app/id${id}`;
  },
  ok({ helpURL }, { groupId }, hosts) {
    helpURL.web_ok = `${hosts.ok}/group/${groupId}`;
    helpURL.mobile_ok = `${hosts.mobileOk}/group/${groupId}`;
  },
  vk({ helpURL, sections }, { groupId }, hosts) {
    sections.vk!.url = `${hosts.vk}/app${sections.vk!.appId}`;
    helpURL.web_vk = `${hosts.vk}/${groupId}`;
    helpURL.mobile_vk = `${hosts.mobileVk}/${groupId}`;
  },
  mm({ helpURL }, { groupId }, hosts) {
    helpURL.web_mm = `${hosts.mm}/community/${groupId}`;
    helpURL.mobile_mm = `${hosts.mobileMm}/community/${groupId}`;
  },
  mbga({ helpURL }, { groupId }, hosts) {
    helpURL.mbga = `${hosts.mbga}/group/${groupId}`;
    helpURL.sp_mbga = `${hosts.spMbga}/_grp_view?g=${groupId}`;
  },
  nk({ helpURL }, { groupId }, hosts) {
    helpURL.nk = `${hosts.nk}#grupa/${groupId}`;
  },
  draugiem({ helpURL }, { groupId }, hosts) {
    helpURL.draugiem = `${hosts.draugiem}/${groupId}`;
  },
  fotostrana({ helpURL }, { groupId }, hosts) {
    helpURL.fotostrana = `${hosts.fotostrana}/public/${groupId}`;
  },
};

/** Collects the settings of all platforms on which the project is published. */
export function createPlatformBlocks(page: PageConfig): PlatformBlocks {
  const { projectName, debugMode, useStandFbAppId, hosts = {} } = page;
  const blocks: PlatformBlocks = { sections: {}, rate: { urls: {} }, helpURL: {}, dontLikeGameUrl: {} };
  for (const [source, url] of Object.entries(generateNetworkLinks(projectName, hosts, debugMode)))
    blocks.sections[source] = { url };
  for (const [platform, section] of listPlatforms(projectName)) {
    const { scripts, api, payments, products, testers, widgets, stand } = section;
    const isStand = debugMode || (platform === 'facebook' && useStandFbAppId);
    const { appId, appKey, privateKey, sdk = section.sdk } = isStand && stand?.appId ? stand : section;
    const fields = { appId, appKey, privateKey, sdk, scripts, api, payments, products, testers, widgets };
    blocks.sections[platform] = { ...blocks.sections[platform], ...fields };
    blockMakers[platform]?.(blocks, section, hosts);
  }
  return blocks;
}
