import type { Build } from '../../core/config/Config';

interface Widget {
  mount(id: string): void;
}
interface PageGlobals {
  XsollaLogin: { Widget: new (options: { projectId?: string; preferredLocale: string }) => Widget };
}

/**
 * Page of the login popup. It shows Xsolla's form, which redirects back here with the player's token. The token is
 * posted to the game's own origin only.
 */
const token = new URLSearchParams(location.search).get('token');
if (token) {
  opener?.postMessage(token, location.origin);
  close();
} else showForm((document as { ccConfig?: Build }).ccConfig?.platforms?.xsolla ?? {});

function showForm({ appId: projectId, sdk = '' }: { appId?: string; sdk?: string }): void {
  const script = document.createElement('script');
  script.src = sdk;
  script.onload = () => {
    const { XsollaLogin } = globalThis as unknown as PageGlobals;
    new XsollaLogin.Widget({ projectId, preferredLocale: 'en_US' }).mount('loginDiv');
  };
  document.head.append(script);
}
