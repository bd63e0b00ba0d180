import { quarvel } from '../quarvel';
import { noop } from './noop';
import { findSource } from './platform/sources';

type Text = string | string[];
export type MessageParameters = Record<string, unknown>;

const PREFIX = 'messages:';
/** The documents of one language. On equal keys, the later document wins. */
const documents = [
  'common_json',
  'lang_json',
  'skin_json',
  'project_json',
  'farm_json',
  'solitaire_json',
  'quests_json',
  'game_json',
];

/** Returns the texts of the game by their keys, in the player's language. */
class MessagesService {
  /** Called after each change of the dictionary. */
  readonly onInitializedListeners: Record<string, () => void> = {};
  /** Called with a description of each requested text that is missing or has an unfilled placeholder. */
  onFault: (fault: string) => void = noop;
  private dictionary?: Record<string, Text>;

  isInitialized(): boolean {
    return this.dictionary !== undefined;
  }

  /** Returns the text of a key with its %{placeholders} filled in. A few keys hold a list of variants. */
  get<T extends Text = string>(key: string, parameters?: MessageParameters): T {
    if (!this.dictionary) return '' as T;
    const plainKey = withoutPrefix(key);
    const ofSeason = quarvel.skins?.getSlot<string>('localization', { key: plainKey });
    const text = (ofSeason && this.dictionary[ofSeason]) ?? this.dictionary[plainKey];
    if (text === undefined) {
      const language = quarvel.settings?.language;
      console.error(`WARN: langugage_${language}`, `Cant find TEXT string by code: ${plainKey}`, new Error().stack);
      this.onFault(`Text not found: ${plainKey}`);
      return '' as T;
    }
    const fill = (variant: string) => {
      const filled = this.replace(variant, parameters);
      const [placeholder] = /%\{[^}]+\}/.exec(filled) ?? [];
      if (placeholder) this.onFault(`Text ${plainKey}: nothing fills in ${placeholder}`);
      return filled;
    };
    return (Array.isArray(text) ? text.map(fill) : fill(text)) as T;
  }

  has(key: string): boolean {
    return Boolean(this.dictionary?.[withoutPrefix(key)]?.length);
  }

  /** Fills in the placeholders of a text. Returns any other value unchanged. */
  replace<T>(text: T, parameters: MessageParameters = {}): T {
    if (typeof text !== 'string') return text;
    return text.replace(/%\{([^}]+)\}/g, (placeholder, name: string) => {
      if (name === 'facebook') return this.getNetworkName();
      const value = parameters[name];
      if (value === undefined) return placeholder;
      return typeof value === 'string' && value.startsWith(PREFIX) ? this.get(value) : String(value);
    }) as T;
  }

  /**
   * Translates all texts in a record: "messages:" keys become their text, and a table by language ({ en: …, de: … })
   * becomes the entry of the player's language.
   */
  getLocalized<T>(value: T, parameters?: MessageParameters): T;
  getLocalized(value: unknown, parameters?: MessageParameters): unknown {
    if (typeof value === 'string')
      return value.startsWith(PREFIX) ? this.get(value, parameters) : this.replace(value, parameters);
    if (typeof value !== 'object' || value === null) return value;
    if (Array.isArray(value)) return value.map((item) => this.getLocalized(item, parameters));
    const record = value as Record<string, unknown>;
    const { settings } = quarvel;
    if (settings?.getAvailableLanguages().some((language) => language in record))
      return this.getLocalized(record[settings.language] ?? record.en, parameters);
    return Object.fromEntries(Object.entries(record).map(([key, item]) => [key, this.getLocalized(item, parameters)]));
  }

  /** Loads the texts of a language. */
  preload(language: string, callback: () => void = noop): void {
    const bundle = `language_${language}`;
    const { bundleLoader } = quarvel;
    bundleLoader.loadBundle(bundle, {
      blocked: true,
      onSuccess: () => {
        const texts = documents.map((name) => bundleLoader.getJson<Record<string, Text>>(bundle, name));
        this.setDictionary(Object.assign({}, ...texts));
        bundleLoader.deleteBundle(bundle);
        callback();
      },
    });
  }

  setDictionary(dictionary: Record<string, Text>): void {
    this.dictionary = dictionary;
    for (const listener of Object.values(this.onInitializedListeners)) listener();
  }

  /** Returns the name of the social network that the player came from. */
  private getNetworkName(): string {
    const code = quarvel.social.getCode();
    const key = findSource(code).textKey ?? code;
    return this.get(this.has(key) ? key : 'facebook');
  }
}

function withoutPrefix(key: string): string {
  return key.startsWith(PREFIX) ? key.slice(PREFIX.length) : key;
}

export const Messages = new MessagesService();
