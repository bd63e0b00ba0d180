import { forMode } from '../../../../engine';
import { Environment } from '../../../core/Environment';
import { quarvel } from '../../../quarvel';
import { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import type { BackgroundStyle } from '../../../ui/scene/sceneStyle';
import type { ServerChat } from '../../ServerChat';
import { ChatHeader } from './ChatHeader';
import { ChatInput } from './ChatInput';
import { ChatView } from './ChatView';
import { chatFrame, chatStyle } from './chatStyle';

/** Full-screen conversation with the support team. */
export class ChatScene extends FixedWidthScene {
  /** Windows cover the whole scene, not only its content. */
  readonly windowsContainer = true;
  private readonly header: ChatHeader;
  private readonly list: ChatView;
  private readonly input: ChatInput;

  constructor(chat: ServerChat) {
    super(Environment.SCENE_CHAT);
    chat.closing = false;
    this.header = new ChatHeader(chat);
    this.list = new ChatView(chat);
    this.input = new ChatInput(chat);
    for (const part of [this.list, this.header, this.input]) this.scene.addChild(part);
    this.placeParts();
    quarvel.placements.runWhenFreeFocus('INTERMEDIATE');
    if (chat.hasUnread()) chat.markAsRead();
    else chat.load();
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { pattern: chatFrame('window_bg') };
  }

  /** The chat has no counters and no corner buttons. */
  override addMenuBar(): void {}

  protected override placeParts(): void {
    const { width, height } = this.scene;
    const { header, input } = chatStyle;
    const inputHeight = forMode(input.heights);
    // Below 0 above a phone's keyboard.
    const offset = getSceneOffsetY(this.scene);
    const listHeight = height + 2 * offset - header.height - inputHeight;
    this.header.resize(width);
    this.header.setPosition(0, height + offset - header.height);
    this.list.resize(width, listHeight);
    this.list.setPosition(0, inputHeight - offset);
    this.input.resize(width);
    this.input.setPosition(0, -offset);
  }
}
