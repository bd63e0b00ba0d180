import { existsSync } from 'node:fs';
import { basename, join } from 'node:path';

/** Settings of a platform that must not reach pages of other platforms. */
const SECRETS = ['appKey', 'privateKey', 'testers', 'stand'];
/** Phone apps log players in with Facebook. */
const PHONES = ['android', 'amazon', 'ios'];

/** True for the merge game's page, and for those of the games in `games/`. */
export const isGamePage = (page) =>
  page.endsWith('/index.html') || existsSync(join(import.meta.dirname, '../games', basename(page, '.html')));

/** @typedef {import('../framework/core/config/Config').Build} Build */

/**
 * Returns the part of `build.json` that a page needs, or undefined for a page that reads none of it. The game's page
 * keeps the public ids of all platforms for its links, but only its own platform's keys. A build without a source
 * serves all web portals.
 *
 * @param {Build} build
 * @param {string} page Path of the page, such as "/index.html"
 * @returns {Build | undefined}
 */
export function selectPageBuild(build, page) {
  const { platforms = {}, otherGames, source, debugMode, useStandFbAppId } = build;
  if (page.endsWith('/xsolla-login.html')) return pickUrls(platforms, 'xsolla', { usesStand: debugMode });
  if (page.endsWith('/_receiver.html')) return pickUrls(platforms, 'mm');
  if (!isGamePage(page)) return undefined;
  const isOwn = (name) => !source || source.endsWith(name) || (name === 'facebook' && PHONES.includes(source));
  const usesStand = (name) => debugMode || (name === 'facebook' && useStandFbAppId);
  const needs = (name, key) => isOwn(name) && (key !== 'stand' || usesStand(name));
  return {
    ...build,
    platforms: mapValues(platforms, (section, name) =>
      omit(section, (key) => SECRETS.includes(key) && !needs(name, key)),
    ),
    otherGames:
      otherGames &&
      mapValues(otherGames, (game) =>
        mapValues(game ?? {}, (section) => omit(section, (key) => SECRETS.includes(key))),
      ),
  };
}

const pickUrls = (platforms, name, { usesStand = false } = {}) => {
  const { stand, ...release } = platforms[name] ?? {};
  const { appId, sdk = release.sdk } = usesStand && stand?.appId ? stand : release;
  return { platforms: { [name]: { appId, sdk } } };
};

const mapValues = (record, change) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value, name)]));

const omit = (record, isLeftOut) => Object.fromEntries(Object.entries(record).filter(([key]) => !isLeftOut(key)));
