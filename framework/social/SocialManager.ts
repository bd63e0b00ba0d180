import { noop } from '../core/noop';
import { findSource } from '../core/platform/sources';
import { DataLoader } from '../data/DataLoader';
import type { Platform } from '../platforms/Platform';
import { quarvel } from '../quarvel';
import { NoSocial } from './NoSocial';
import type { Social, SocialUser } from './Social';

const LONGEST_NAME = 50;
const WELCOME_DELAY = 1000;

/** Creates the adapter of the player's platform, and handles logins. */
export const SocialManager = {
  /** Shows a welcome message; set by the views. */
  greet: noop as (userName: string) => void,

  create(platform?: Platform): Social {
    return platform?.createSocial?.() ?? new NoSocial();
  },

  /** Starts the synchronisation, after the login steps if the player is logged in. */
  begin(): void {
    if (quarvel.social.isLoggedIn()) SocialManager.onLogin();
    else quarvel.synchronizer.syncWhenReady();
  },

  /** Called after a login: moves the player's progress to the platform's id. */
  onLogin(): void {
    const { bundleLoader, config, info, payments, scenes, social, synchronizer, user } = quarvel;
    // Keep the saves when the platform returned no id.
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
      const keepsFormer = synchronizer.hasUnsentChanges() || payments.hasPurchases();
      DataLoader.changePlayer({ from: user.id, to: id, keepsFormer });
      location.reload();
      return;
    }
    DataLoader.processSaveQueue();
    social.deleteAllRequests();
    synchronizer.syncWhenReady();
    // The images of notices load after a new player's first scene.
    scenes.whenShown(() => bundleLoader.lateSheets.whenHere(() => SocialManager.onLoginRefreshes()));
  },

  onFailedLogin(): void {
    quarvel.notification.create('messages:SocialManager.FailedLogging');
  },

  onLoginRefreshes(): void {
    const { social, user, localPushes, friends, invitalbleFriends } = quarvel;
    if (!findSource().silentLogin) quarvel.notification.create('messages:SocialManager.Connected');
    social.aboutMe((record) => SocialManager.onLoadUserInfo(record));
    localPushes.initSender();
    user.reports.calcIdfa();
    friends.reload();
    invitalbleFriends.reload();
  },

  onLoadUserInfo(record: SocialUser): void {
    const { friends, info, flags } = quarvel;
    friends.updatePlayerInfo(record);
    const { first_name: userName, name, picture, currency } = record;
    if (userName && !flags.nologin) setTimeout(() => SocialManager.greet(userName), WELCOME_DELAY);
    if (currency?.user_currency) quarvel.payments.setCurrency(currency.user_currency);
    if (name) info.setKeyValue('name', name.slice(0, LONGEST_NAME));
    if (picture?.data?.url) info.setKeyValue('avatar', picture.data.url);
  },
};
