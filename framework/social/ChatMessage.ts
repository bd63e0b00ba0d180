import { type Reader, read } from '../core/read';
import { type Gift, readGift } from './readGift';

/** A line of the support conversation. */
export interface ChatMessage {
  /** Numbers of the server stay numbers, because it may compare them strictly. */
  readonly id: string | number;
  /**
   * `chat` comes from the server, `temporary` is being sent, `service` was written by the client: a date, a greeting or
   * an error.
   */
  readonly type: 'chat' | 'service' | 'temporary';
  /** Plain text from outside. Display it without looking up message keys. */
  readonly text: string;
  /** Epoch milliseconds; undefined when the server's date is unreadable. */
  readonly time?: number;
  /** True for a message from the support team. */
  readonly isResponse?: boolean;
  readonly isRead?: boolean;
  readonly tag?: string;
  /** Undefined for messages without a gift, and for a gift that can't be read, which is displayed as text. */
  readonly gift?: Gift;
}

const GIFT = 'gift';
const TAKEN_GIFT = 'takengift';

const readId: Reader<string | number> = (value) => (typeof value === 'number' ? value : read.text(value) || undefined);
const readSwitch: Reader<boolean> = (value) => Number(value) === 1;

const readFields = read.record(
  {
    id: readId,
    postDate: (value) => read.time(typeof value === 'number' ? value : Date.parse(String(value))),
    message: read.text,
    isResponse: readSwitch,
    readByUser: readSwitch,
    tag: read.text,
  },
  'id',
);

/** Reads a message from the server. */
export const readChatMessage: Reader<ChatMessage> = (value) => {
  const fields = readFields(value);
  if (!fields) return undefined;
  const { id, postDate, message: text = '', isResponse, readByUser, tag } = fields;
  const gift = tag === GIFT || tag === TAKEN_GIFT ? readGift(text) : undefined;
  return { id, type: 'chat', text, time: postDate, isResponse, isRead: readByUser, tag, gift };
};

export const createServiceMessage = (text: string, id: string | number = `service_${text}`): ChatMessage => ({
  id,
  type: 'service',
  text,
});

export const createTemporaryMessage = (text: string): ChatMessage => ({
  id: `tmp_${text}`,
  type: 'temporary',
  text,
  time: Date.now(),
});

export const toTakenGift = (message: ChatMessage): ChatMessage => ({ ...message, tag: TAKEN_GIFT });

export const isGiftTaken = ({ tag }: ChatMessage): boolean => tag === TAKEN_GIFT;

/** True when the player can still accept the message's gift. */
export const hasOpenGift = ({ tag, gift }: ChatMessage): boolean =>
  tag === GIFT && gift !== undefined && !gift.isForeign;
