import { director, type Node } from '../../../engine';
import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { askApp } from '../../core/platform/askApp';
import { quarvel } from '../../quarvel';
import { type InviteOptions, type OnResult, Social } from '../../social/Social';

/** The phone's share sheet, for inviting friends through any app. It needs no login. */
export class ShareSheet {
  private callback: OnResult = noop;

  open({ title, message, element }: InviteOptions, callback: OnResult): void {
    this.callback = once(callback);
    const link = `${quarvel.config.deployment ?? ''}/res/applink.html`;
    const invitation = { title, message, link, element: element?.parent && findPlace(element) };
    const isOpen = askApp(({ MessagesPlugin: app }) => {
      app?.sendMessageAllVariants(JSON.stringify(invitation));
      return Boolean(app);
    });
    if (!isOpen) this.finish(Social.CODE_FAILED);
  }

  finish(code: number): void {
    const { callback } = this;
    this.callback = noop;
    callback(code);
  }
}

/** Position on the screen, as fractions from the upper left corner, at which a tablet attaches the sheet. */
function findPlace(node: Node): { x: number; y: number } {
  const { x, y } = node.parent!.convertToWorldSpace(node);
  return { x: x / director.size.width, y: 1 - y / director.size.height };
}
