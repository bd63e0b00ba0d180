import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { findSource } from '../core/platform/sources';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import type { Reward } from '../data/rewards/Reward';
import { showReward, type WaitingReward } from '../flow/waitingRewards';
import { levels } from '../levelsNamespace';
import { Missions } from '../missions/Missions';
import { quarvel } from '../quarvel';
import { Chat, type ChatEvents } from './Chat';
import {
  type ChatMessage,
  createServiceMessage,
  createTemporaryMessage,
  hasOpenGift,
  isGiftTaken,
  readChatMessage,
  toTakenGift,
} from './ChatMessage';

const RELOAD_INTERVAL = '1 minute';
const STREAM_ON = 'stream_on';
const STREAM_OFF = 'stream_off';
/** Stored player level from which the merge game offers the chat: level 9 to the player. */
const MERGE_LEVEL = 8;

interface PostOptions {
  tag?: string;
  /** True for messages that the client sends by itself: the player sees no progress and no error. */
  isSilent?: boolean;
}

/** The conversation with the support team, which can contain gifts. It lives on the game server. */
export class ServerChat extends Chat {
  /** The displayed lines, oldest first. */
  messages: ChatMessage[] = [];
  /** True while the player edits a message. */
  editingMode = false;
  /** True once the player leaves the chat scene: views get no more events. */
  closing = false;
  private unread = false;
  /** Number of the last request for the conversation. */
  private lastRequest = 0;
  /** The newest answer that was marked as read while the chat was open. */
  private lastRead?: ChatMessage['id'];
  /** The accepted gift, until the player has received it. */
  private accepted?: { id: ChatMessage['id']; reward: Reward };

  constructor() {
    super();
    setInterval(() => this.reload(), parseInterval(RELOAD_INTERVAL));
  }

  override hasUnread(): boolean {
    return this.unread;
  }

  /** New players are not offered the chat, unless they have paid or support has written to them. */
  override isAvailable(): boolean {
    const { config, paymentsHistory, user } = quarvel;
    const { noChat, chatLevel = MERGE_LEVEL } = findSource();
    if (config.wysiwygMode) return false;
    if (this.unread) return true;
    if (noChat) return false;
    if (paymentsHistory.classify('1 month') > 0) return true;
    if (config.type !== 'merge') return user.checkAvailable({ episode: 1, level: 0, registered: '3 days' });
    const isPlaying = levels.currentGame && !levels.currentGame.stopped;
    return (!isPlaying || user.level >= chatLevel) && user.checkAvailable({ registered: '3 days' });
  }

  /** Loads the conversation while the player can see it or its unread mark. */
  reload(): void {
    const { environment } = quarvel;
    if (this.isAvailable() && (environment.isChatScene() || environment.isMainScene())) this.load();
  }

  override load(onLoaded: () => void = noop, onError: () => void = () => this.printConnectionError()): void {
    const request = ++this.lastRequest;
    const onAnswer = (answer: unknown) => {
      const messages = read.list(readChatMessage)(answer);
      if (!messages) {
        onError();
        return;
      }
      // Answers can overtake each other. An older one would return gifts that the player has taken since.
      if (request === this.lastRequest) this.update(messages);
      onLoaded();
    };
    quarvel.restClient.get(`/chat/messages/${encodeURIComponent(quarvel.user.id)}`, onAnswer, onError);
  }

  postMessage(text: string, { tag, isSilent = false }: PostOptions = {}): void {
    const { friends, paymentsHistory, restClient, settings, user } = quarvel;
    const { name } = friends.getPlayer();
    const temporary = createTemporaryMessage(text);
    this.messages.push(temporary);
    if (!isSilent) this.notifyScene('messagesUpdated');
    const message = {
      message: text,
      userid: user.id,
      isresponse: 0,
      payerlevel: paymentsHistory.classify('1 month') || (paymentsHistory.isPayer() ? 1 : 0),
      name: name === Messages.get('Friends.You') ? Messages.get('LeadersWindow.player') : name,
      language: settings.language,
      source: user.source,
      tag,
    };
    const onError = () => {
      this.messages = this.messages.filter((other) => other !== temporary);
      if (isSilent) return;
      this.notifyScene('removeTemporaryMessages');
      this.notifyScene('returnMessageBack', text);
      this.printConnectionError();
    };
    restClient.post('/chat/message', message, () => this.load(), onError);
  }

  markAsRead(): void {
    quarvel.restClient.post('/chat/markAsRead', { userid: quarvel.user.id }, () => this.reload());
  }

  /** Accepts or refuses a gift. Presents are paid after the return to the main scene. */
  acceptGift(message: ChatMessage, isAccepted: boolean): void {
    const { id, gift } = message;
    if (this.isHandled(id) || !gift) {
      this.reload();
      return;
    }
    const { presents, progress, metha } = gift;
    if (isAccepted) quarvel.audio.playSound('@main#url#shop_buy_effect');
    if (isAccepted && presents) {
      this.accepted = { id, reward: presents };
      this.leave();
      return;
    }
    if (isAccepted && progress) {
      Object.assign(quarvel.user, progress);
      quarvel.user.save();
      levels.episodes.reset();
    }
    if (isAccepted) metha?.accept();
    this.finishGift(id);
  }

  /** A gift without room on the island stays in the chat, and can be accepted again. */
  override listRewards(): WaitingReward[] {
    const { accepted } = this;
    if (!accepted) return [];
    const { id, reward } = accepted;
    const forget = () => {
      this.accepted = undefined;
    };
    const onTaken = () => {
      forget();
      this.finishGift(id);
    };
    const open = () => {
      if (this.isHandled(id) || !Missions.canTake(reward) || !Missions.knowsUnits(reward)) forget();
      else showReward('chatPresentsWindow', { reward, onTaken });
    };
    return [{ reward, open }];
  }

  /** Returns to the main scene. */
  leave(): void {
    if (this.closing) return;
    this.closing = true;
    quarvel.metha.whenFreeFocus(() => quarvel.scenes.runningScene()?.closeAction());
  }

  /** Adds an error line, unless the last line is one. */
  printConnectionError(): void {
    const text = Messages.get('RestartWindow.AnErrorOccured');
    if (this.messages.at(-1)?.text === text) return;
    this.messages.push(createServiceMessage(text, `error_${new Date().toLocaleTimeString()}`));
    this.notifyScene('messagesUpdated');
  }

  /** True for an accepted or refused gift that the server may still offer. */
  private isHandled(id: ChatMessage['id']): boolean {
    return quarvel.synchronizer.gifts!.has('support', id);
  }

  /** Call it together with the payment. */
  private finishGift(id: ChatMessage['id']): void {
    this.reportGift(id, () => this.reload());
    // The server marks the gift after the next upload, which can take minutes.
    this.messages = this.messages.map((message) => (message.id === id ? toTakenGift(message) : message));
    this.notifyScene('messagesUpdated');
  }

  /** Tells the server that the gift is taken. `load` repeats a lost report. */
  private reportGift(id: ChatMessage['id'], onReported?: () => void): void {
    quarvel.synchronizer.gifts!.add('support', id, () =>
      quarvel.restClient.post('/chat/acceptGift', { id }, onReported),
    );
  }

  private update(messages: readonly ChatMessage[]): void {
    const wasUnread = this.unread;
    const offered = messages.filter((message) => !isGiftTaken(message)).map(({ id }) => id);
    quarvel.synchronizer.gifts!.keepOffered('support', offered);
    this.messages = [];
    this.unread = false;
    let day = '';
    for (const message of messages) {
      const date = formatDay(message.time);
      if (date && date !== day) this.messages.push(createServiceMessage(date));
      day = date || day;
      const isHandled = this.isHandled(message.id);
      if ((hasOpenGift(message) && !isHandled) || (message.isResponse && !message.isRead)) this.unread = true;
      if (isHandled) this.reportGift(message.id);
      this.messages.push(toServiceLine(message) ?? (isHandled ? toTakenGift(message) : message));
    }
    this.switchConsoleStream(messages);
    if (this.messages.length === 0)
      this.messages.push(createServiceMessage(Messages.get('messages:ChatGreetingMessage')));
    this.notifyScene('removeTemporaryMessages');
    this.notifyScene('messagesUpdated');
    if (this.unread !== wasUnread) this.trigger('unreadChanged');
    this.markNewAnswers(messages);
  }

  /** Marks answers that arrive while the player is in the chat: otherwise they would be announced after the return. */
  private markNewAnswers(messages: readonly ChatMessage[]): void {
    const newest = messages.findLast(({ isResponse, isRead }) => isResponse && !isRead)?.id;
    if (newest === undefined || newest === this.lastRead) return;
    if (this.closing || !quarvel.environment.isChatScene()) return;
    this.lastRead = newest;
    this.markAsRead();
  }

  /** The last request of the support team decides. */
  private switchConsoleStream(messages: readonly ChatMessage[]): void {
    const last = messages.findLast(({ tag }) => tag === STREAM_ON || tag === STREAM_OFF);
    if (last?.tag === STREAM_OFF) quarvel.consoleStream.disable();
    if (last?.tag !== STREAM_ON) return;
    quarvel.consoleStream.enable(() => this.postMessage('Disable console stream', { tag: STREAM_OFF, isSilent: true }));
  }

  private notifyScene<Name extends keyof ChatEvents>(event: Name, ...args: ChatEvents[Name]): void {
    if (!this.closing) this.trigger(event, ...args);
  }
}

function toServiceLine({ tag, id }: ChatMessage): ChatMessage | undefined {
  if (tag === STREAM_ON) return createServiceMessage(Messages.get('messages:ChatConsoleStreamSwitchOn'), id);
  if (tag === STREAM_OFF) return createServiceMessage(Messages.get('messages:ChatConsoleStreamSwitchOff'), id);
  return undefined;
}

function formatDay(time?: number): string {
  if (time === undefined) return '';
  const options = { year: 'numeric', month: 'long', day: 'numeric' } as const;
  return new Date(time).toLocaleDateString(quarvel.settings.language, options);
}
