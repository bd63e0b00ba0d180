import { getRequestParameters } from '../../core/platform/getRequestParameters';
import { Resolution } from '../../core/Resolution';
import { quarvel } from '../../quarvel';
import { type OnResult, Social } from '../../social/Social';
import { getMailRuSdk } from '../mailRu/MailRuSdk';
import { MyMailRu } from '../mailRu/MyMailRu';

/** Heights of the portal's header and footer, in pixels. */
const HEADER = 43;
const FOOTER = 27;

/** Mail.ru's mobile site. The portal's header and footer surround the game; messages to friends aren't available. */
export class MobileMyMailRu extends MyMailRu {
  protected override async setUpPage(): Promise<void> {
    const sdk = getMailRuSdk();
    const { app_id, session_key, mobile_spec } = getRequestParameters();
    const request = { method: 'mobile.getCanvas', app_id, cb: 'mailru.callhf', session_key, mobile_spec };
    const parts = await new Promise<{ header: string; footer: string }>((resolve) => {
      sdk.callhf = resolve;
      sdk.utils.apiOverJSONP(this.section.api ?? '', sdk.utils.sign(request));
    });
    document.body.prepend(createBlock(parts.header));
    const footer = createBlock(parts.footer);
    const place = { position: 'absolute', left: '0', width: '100%', height: `${FOOTER}px`, zIndex: '-1' };
    Object.assign(footer.style, place, { top: `${innerHeight - FOOTER}px` });
    document.body.append(footer);
    Resolution.canvasTop = `${HEADER}px`;
    Resolution.decCanvasHeight = HEADER + FOOTER;
    Resolution.setupDesignResolution();
  }

  override inviteFriends(_options: unknown, onResult: OnResult): void {
    refuse(onResult);
  }

  override request(_options: unknown, onResult: OnResult): void {
    refuse(onResult);
  }

  override shareDialog(_data: unknown, onResult: OnResult): void {
    refuse(onResult);
  }
}

function createBlock(markup: string): HTMLElement {
  const block = document.createElement('div');
  block.innerHTML = markup;
  return block;
}

function refuse(onResult: OnResult): void {
  quarvel.notification.create('messages:mobileNotAvailable');
  onResult(Social.CODE_CANCELLED);
}
