import type { Build } from '../../core/config/Config';

interface PageGlobals {
  mailru: { loader: { require(name: string, callback: () => void): void }; receiver: { init(): void } };
}

/** Mail.ru's SDK embeds this page to pass messages between the portal's origin and the game's. */
const script = document.createElement('script');
script.src = (document as { ccConfig?: Build }).ccConfig?.platforms?.mm?.sdk ?? '';
script.onload = () => {
  const { mailru } = globalThis as unknown as PageGlobals;
  mailru.loader.require('receiver', () => mailru.receiver.init());
};
document.head.append(script);
