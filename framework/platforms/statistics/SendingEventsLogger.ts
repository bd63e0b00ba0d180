import { runGuarded } from '../../core/errors/runGuarded';
import { noop } from '../../core/noop';
import { type EventParameters, EventsLogger } from '../../data/EventsLogger';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { nameForServer } from './nameForServer';

const LONGEST_NAME = 40;
const NAME_RULE =
  'It must be between 1 and 40 characters, and must be contain only alphanumerics, , - or spaces, starting with alphanumeric or _.';
/** Event names that a platform uses for its own statistics. */
const firebaseNames: Record<string, string> = {
  reward_received: 'earn_virtual_currency',
  spend_coins: 'spend_virtual_currency',
};
const facebookNames: Record<string, string> = { spend_coins: 'fb_mobile_spent_credits' };
/** Not sent to our server, which knows the player's level. */
const unknownToServer = ['fb_mobile_level_achieved', 'level_up'];

/** Sends events to the platform's analytics and to our server. */
export class SendingEventsLogger extends EventsLogger {
  /** Events of the current turn, sent to the server in one request. */
  private pool: { names: string[]; data: EventParameters[] } = { names: [], data: [] };

  override logEvent(name: string, parameters: EventParameters = {}): void {
    if (quarvel.flags?.noLogEvents) return;
    if (name.length > LONGEST_NAME) console.log(`WARN: Invalid event name: ${name}!. ${NAME_RULE}`);
    this.sendToPlatform(name, { ...this.getBaseParameters(), ...parameters });
    if (!unknownToServer.includes(name)) this.addEvent(name, parameters);
  }

  /** Data added to every event, as far as it is known yet. */
  getBaseParameters(): EventParameters {
    const { user, environment, settings } = quarvel;
    const level = levels.currentGame?.level;
    const all = {
      id: user?.id,
      screen: environment?.getScreen() || undefined,
      level: environment?.levelNo,
      episode: environment?.episodeNo,
      version: level?.content?.version,
      hash: level?.hash,
      language: settings?.language,
      source: quarvel.config.source,
      amountEpisodes: levels.episodes?.getAmountEpisodes(),
    };
    return Object.fromEntries(Object.entries(all).filter(([, value]) => value !== undefined));
  }

  /** Events before an analytics service exists are not sent to it. */
  private sendToPlatform(name: string, event: EventParameters): void {
    const { firebase, adjust, social, facebookEventsLogger } = quarvel;
    const currencyName = firebaseNames[name];
    if (currencyName) Object.assign(event, { virtual_currency_name: 'coins', value: event.amount ?? 1 });
    const facebookName = facebookNames[name] ?? name;
    const listeners = [
      () => firebase?.logEvent(currencyName ?? name, event),
      () => adjust?.logEvent(name),
      () =>
        social?.logEvent ? social.logEvent(facebookName, event) : facebookEventsLogger?.logEvent(facebookName, event),
    ];
    // A failing analytics service must not interrupt the game.
    for (const listener of listeners) runGuarded(`Statistics failed at ${name}`, listener);
  }

  private addEvent(name: string, parameters: EventParameters): void {
    const { names, data } = this.pool;
    names.push(nameForServer(name, parameters));
    data.push(parameters);
    const base = this.getBaseParameters();
    if (names.length === 1) setTimeout(() => this.sendEvents(base), 0);
  }

  private sendEvents(base: EventParameters): void {
    const { names, data } = this.pool;
    this.pool = { names: [], data: [] };
    const events = names.join(',');
    console.log('Sending events -', events);
    const body = { ...base, ...this.getBaseParameters(), events, params: data };
    quarvel.restClient.post('/events/', body, noop, () => console.log('Failure event -', events));
  }
}
