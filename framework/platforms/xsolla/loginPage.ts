import type { Build } from '../../core/config/Config';

interface Widget {
  mount(id: string): void;
}
interface PageGlobals {
  XsollaLogin: { Widget: new (options: { projectId?: string; preferredLocale: string }) => Widget };
}

/**
 * The window in which the player logs in. Xsolla's form fills it, and leads back here with his token, which goes to the
 * game that has opened the window, and to nobody else.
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
