import { noop } from '../core/noop';
import { DataLoader } from '../data/DataLoader';
import type { Platform } from '../platforms/Platform';
import { quarvel } from '../quarvel';
import { NoSocial } from './NoSocial';
import type { Social, SocialUser } from './Social';

const LONGEST_NAME = 50;
const WELCOME_DELAY = 1000;
/** There the platform greets the player itself. */
const silentSources = ['mobile_vk', 'web_vk', 'plinga'];

/** Makes the player's social platform, and does what follows when he logs in there. */
export const SocialManager = {
  /** The views say hello here. */
  greet: noop as (userName: string) => void,

  create(platform?: Platform): Social {
    return platform?.createSocial() ?? new NoSocial();
  },

  /** Begins with whoever is here, known by a platform or only by this device. */
  begin(): void {
    if (quarvel.social.isLoggedIn()) SocialManager.onLogin();
    else quarvel.synchronizer.syncWhenReady();
  },

  /** The player is known by his platform: his progress moves to that id. */
  onLogin(): void {
    const { bundleLoader, config, info, scenes, social, synchronizer, user } = quarvel;
    // A platform that failed to say who is here must not cost him his saves.
    const id = social.getUserID() || user.id;
    if (id !== user.id && user.haveTmpId()) {
      const onAnswer = (answer: unknown) => {
        if (Object(answer).signUp) quarvel.eventLogger.logEvent('sign_up', { method: social.getCode() });
      };
      quarvel.restClient.post(`/users/off/${encodeURIComponent(user.id)}`, { newId: id }, onAnswer);
      user.setId(id);
      synchronizer.reset();
      info.onChangeUserId();
    } else if (user.id !== id && config.isNative) user.setId(id);
    else if (user.id !== id) {
      DataLoader.cleanAll(config.prefix);
      location.reload();
      return;
    }
    DataLoader.processSaveQueue();
    social.deleteAllRequests();
    synchronizer.syncWhenReady();
    // A new player begins before the pictures of notices have come.
    scenes.whenShown(() => bundleLoader.lateSheets.whenHere(() => SocialManager.onLoginRefreshes()));
  },

  onFailedLogin(): void {
    quarvel.notification.create('messages:SocialManager.FailedLogging');
  },

  onLoginRefreshes(): void {
    const { social, user, localPushes, friends, invitalbleFriends } = quarvel;
    if (!silentSources.includes(social.getCode())) quarvel.notification.create('messages:SocialManager.Connected');
    social.aboutMe((record) => SocialManager.onLoadUserInfo(record));
    localPushes.initSender();
    user.reports.calcIdfa();
    friends.reload();
    invitalbleFriends.reload();
  },

  onLoadUserInfo(record: SocialUser): void {
    const { friends, info, flags } = quarvel;
    friends.updatePlayerInfo(record);
    const { first_name: userName, name, picture } = record;
    if (userName && !flags.nologin) setTimeout(() => SocialManager.greet(userName), WELCOME_DELAY);
    if (name) info.setKeyValue('name', name.slice(0, LONGEST_NAME));
    if (picture?.data?.url) info.setKeyValue('avatar', picture.data.url);
  },
};
