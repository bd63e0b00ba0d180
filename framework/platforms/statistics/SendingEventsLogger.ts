import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { calcSource } from '../../core/platform/calcSource';
import { type EventParameters, EventsLogger } from '../../data/EventsLogger';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { nameForServer } from './nameForServer';

const LONGEST_NAME = 40;
const NAME_RULE =
  'It must be between 1 and 40 characters, and must be contain only alphanumerics, , - or spaces, starting with alphanumeric or _.';
/** What a platform's own figures are made from bears a name of its own there. */
const firebaseNames: Record<string, string> = {
  reward_received: 'earn_virtual_currency',
  spend_coins: 'spend_virtual_currency',
};
const facebookNames: Record<string, string> = { spend_coins: 'fb_mobile_spent_credits' };
/** The server knows the player's level anyway. */
const unknownToServer = ['fb_mobile_level_achieved', 'level_up'];

/** Tells everybody who counts: the statistics of the player's platform, and the game server. */
export class SendingEventsLogger extends EventsLogger {
  /** What happened in this turn. The server hears of it in one request. */
  private pool: { names: string[]; data: EventParameters[] } = { names: [], data: [] };

  override logEvent(name: string, parameters: EventParameters = {}): void {
    if (quarvel.flags?.noLogEvents) return;
    if (name.length > LONGEST_NAME) console.log(`WARN: Invalid event name: ${name}!. ${NAME_RULE}`);
    this.tellPlatform(name, { ...this.getBaseParameters(), ...parameters });
    if (!unknownToServer.includes(name)) this.addEvent(name, parameters);
  }

  /** Who plays, and where in the game he is, as far as that is known yet. */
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
      source: calcSource(),
      amountEpisodes: levels.episodes?.getAmountEpisodes(),
    };
    return Object.fromEntries(Object.entries(all).filter(([, value]) => value !== undefined));
  }

  /** An event that comes before its statistics are made passes them by. */
  private tellPlatform(name: string, event: EventParameters): void {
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
    for (const tell of listeners) {
      try {
        tell();
      } catch (error) {
        // Nobody who buys or plays may fail because somebody counts.
        throwAsync(`Statistics failed at ${name}`, error as Error);
      }
    }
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
