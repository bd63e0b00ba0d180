import type { Build } from '../../core/config/Config';

interface PageGlobals {
  mailru: { loader: { require(name: string, callback: () => void): void }; receiver: { init(): void } };
}

/** Mail.ru's kit opens this page to carry messages between the portal and the game's own address. */
const script = document.createElement('script');
script.src = (document as { ccConfig?: Build }).ccConfig?.platforms?.mm?.sdk ?? '';
script.onload = () => {
  const { mailru } = globalThis as unknown as PageGlobals;
  mailru.loader.require('receiver', () => mailru.receiver.init());
};
document.head.append(script);
