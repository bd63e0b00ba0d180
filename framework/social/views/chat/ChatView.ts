import { Node } from '../../../../engine';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import type { ChatMessage } from '../../ChatMessage';
import type { ServerChat } from '../../ServerChat';
import { chatStyle } from './chatStyle';
import { createChatLine } from './createChatLine';

/** The conversation as a list that shows its newest line. */
export class ChatView extends Node {
  private readonly container = new Node();
  private readonly scroll = new ScrollView(this.container, { direction: ScrollView.DIR_VERTICAL });
  /** The displayed lines by message id, from top to bottom. */
  private readonly lines = new Map<ChatMessage['id'], { message: ChatMessage; node: Node }>();

  constructor(private readonly chat: ServerChat) {
    super();
    this.addChild(this.scroll);
    chat.on('messagesUpdated', () => this.updateMessages(), this);
    chat.on('removeTemporaryMessages', () => this.removeLines(({ type }) => type === 'temporary'), this);
  }

  /** Wraps the texts again when the width has changed, and shows the newest line. */
  resize(width: number, height: number): void {
    if (width !== this.width) this.removeLines(() => true);
    this.setContentSize(width, height);
    this.scroll.setContentSize(width, height);
    this.scroll.setPosition(width / 2, height / 2);
    this.updateMessages();
    this.scroll.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
  }

  /** Adds new messages, and rebuilds changed ones, such as a gift that has been taken. Old errors disappear. */
  private updateMessages(): void {
    const ids = new Set(this.chat.messages.map(({ id }) => id));
    this.removeLines(({ id }) => !ids.has(id));
    let hasNew = false;
    for (const message of this.chat.messages) {
      const line = this.lines.get(message.id);
      if (line && line.message.tag === message.tag && line.message.isRead === message.isRead) continue;
      line?.node.removeFromParent();
      const node = createChatLine(message, this.chat, this.width);
      this.container.addChild(node);
      this.lines.set(message.id, { message, node });
      hasNew ||= !line;
    }
    this.arrange();
    if (hasNew) this.scroll.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
  }

  private arrange(): void {
    const { margin } = chatStyle;
    const nodes = [...this.lines.values()].map(({ node }) => node);
    const length = nodes.reduce((sum, { height }) => sum + height + margin, margin);
    this.container.setContentSize(this.width, Math.max(length, this.height));
    // Few lines stand at the lower end: there they stay in view above any phone's keyboard.
    let top = length - margin;
    for (const node of nodes) {
      node.setPosition(0, top - node.height);
      top -= node.height + margin;
    }
    this.scroll.updateInnerContent();
  }

  private removeLines(isOld: (message: ChatMessage) => boolean): void {
    for (const [id, { message, node }] of this.lines) {
      if (!isOld(message)) continue;
      node.removeFromParent();
      this.lines.delete(id);
    }
  }
}
