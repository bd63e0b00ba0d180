import { noop } from '../core/noop';
import { once } from '../core/once';
import { appVisibility } from '../core/platform/appVisibility';
import { askApp } from '../core/platform/askApp';
import { isLocalhost } from '../core/platform/isLocalhost';
import { findSource } from '../core/platform/sources';
import { parseInterval } from '../core/time/parseInterval';
import { hasPaused } from '../core/time/wallClock';
import { quarvel } from '../quarvel';
import { calcChannel, readArrival } from './calcChannel';
import { retentionDays } from './PlaySession';
import type { User } from './User';

const VISIT_BREAK = parseInterval('1 hour');
/** After a longer absence the player counts as a new one. */
const LONG_ABSENCE = parseInterval('7 days');
/** Advertising id on the developer's machine, to try the reports without a phone. */
const TEST_IDFA = 'localhostIDFA';
const MOST_COUNTED_FRIENDS = 5;
/** Higher amounts come from cheating and would distort the average. */
const MOST_COUNTED_GOLD = 1_000_000;

/** Reports the player's daily visit and the channel that brought them. */
export class UserReports {
  /** Sends the channel, once, under the player's id at that moment. */
  reportChannel: () => void = noop;

  private lastReportDAU?: number;
  private reportFriends: () => void = noop;
  private reportFirstDay: () => void = noop;

  /** `lastVisit` is undefined for a new player. */
  constructor(
    private readonly user: User,
    lastVisit: number | undefined,
  ) {
    if (lastVisit !== undefined) this.lastReportDAU = user.getDaysSinceRegistration(lastVisit);
    this.noteChannel(lastVisit);
    this.reportDAU();
    appVisibility.on('show', () => this.onReturn());
  }

  /** Sends the daily report. `withFriends` also reports the number of friends. */
  reportDAU({ withFriends = false } = {}): void {
    const day = this.user.getDaysSinceRegistration();
    if (this.lastReportDAU === day) return;
    this.lastReportDAU = day;
    this.reportFriends = once(() => {
      const amount = Math.min(MOST_COUNTED_FRIENDS, quarvel.friends.listIds().length);
      quarvel.eventLogger.logEvent(`dau_wfriends_${amount}`);
    });
    if (withFriends) this.reportFriends();
    // The services that the report needs are created after the user.
    setTimeout(() => this.reportDay(day), 0);
  }

  /** Called when the friends have been loaded. */
  reportAmountFriends(): void {
    this.reportFriends();
  }

  reportLevelPassed(): void {
    const { eventLogger } = quarvel;
    const passed = this.user.getProgress();
    for (const milestone of [50, 100, 200])
      for (const days of [1, 3, 5])
        if (passed === milestone && this.user.getDaysSinceRegistration() < days)
          eventLogger.logEvent(`level_passed_${milestone}_${days}`);
    this.reportFirstDay();
  }

  /** Reads the device's advertising id, where the platform provides it. */
  calcIdfa(): void {
    const { user } = this;
    if (user.idfa) return;
    const idfa = askApp(({ AdverstingPlugin }) => AdverstingPlugin?.getIdfa?.()) || (isLocalhost() && TEST_IDFA);
    if (!idfa) return;
    user.idfa = idfa;
    user.save(false);
    quarvel.restClient.post(
      `/users/idfa/${encodeURIComponent(user.id)}`,
      { idfa },
      (answer) => {
        const { campaign } = Object(answer);
        if (!campaign) return;
        user.setChannel(String(campaign));
        this.reportInstall(idfa);
      },
      () => {
        console.log(`Failed updating idfa: ${idfa}`);
        user.idfa = undefined;
        user.save(false);
      },
    );
  }

  /** Notifies the ad network that brought the player. */
  private reportInstall(idfa: string): void {
    const { installPostback } = quarvel.config.sections?.android ?? {};
    if (!installPostback || !findSource().reportsInstalls) return;
    quarvel.restClient.get(`${installPostback}?advertisingTrackingId=${encodeURIComponent(idfa)}`);
  }

  private noteChannel(lastVisit: number | undefined): void {
    const { user } = this;
    const channel = calcChannel();
    if (!channel) return;
    const isNew = lastVisit === undefined;
    quarvel.eventLogger.logEvent(`user_channel_${isNew ? 'new' : 'old'}_${channel}`);
    this.reportChannel = once(() => {
      const parameters = JSON.stringify(readArrival());
      const body = { source: user.source, channel, isnewuser: isNew, parameters };
      quarvel.restClient.post(`/users/playsession/${encodeURIComponent(user.id)}`, body);
    });
    user.channel = channel;
    if (isNew) return;
    setTimeout(() => this.reportChannel(), 0);
    if (Date.now() - lastVisit <= LONG_ABSENCE) return;
    user.registered = Date.now();
    // Days are counted from the registration, which has just changed.
    this.lastReportDAU = undefined;
  }

  private reportDay(day: number): void {
    const { eventLogger, playSession, abTest, social, config } = quarvel;
    playSession.endSession();
    eventLogger.logEvent('dau');
    eventLogger.logEvent('dau_language');
    if (this.user.gold <= MOST_COUNTED_GOLD) eventLogger.logEvent('user_gold_dau', { amount: this.user.gold });
    if (config.isNative && social.isLoggedIn()) eventLogger.logEvent(`${social.getCode()}_loggedin_dau`);
    if (abTest.group) eventLogger.logEvent(`abtest_${abTest.group}_dau`);
    if (day > 0 && retentionDays.includes(day)) eventLogger.logEvent(`retention_${day}`);
    if (day > 0) return;
    const report = once(() => eventLogger.logEvent('retention_0'));
    this.reportFirstDay = () => {
      if (this.user.checkAvailable({ level: 1 })) report();
    };
    this.reportFirstDay();
  }

  private onReturn(): void {
    this.calcIdfa();
    if (!hasPaused(this.user.visited, VISIT_BREAK)) return;
    this.user.updateVisited();
    this.reportDAU({ withFriends: true });
  }
}
