import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import type { Windows } from '../../ui/window/Windows';
import { windowShare } from '../../ui/window/windowShare';
import { SocialManager } from '../SocialManager';

/** Registers the windows of builds with a platform. */
export function registerSocialWindows(windows: Windows): void {
  SocialManager.greet = async (userName) => (await import('../views/greetPlayer')).greetPlayer(userName);
  if (!quarvel.flags.noviral && !quarvel.flags.noshares) void offerSharing().catch(noop);
  windows.registerLate('FbConnectWindow', () => import('./FbConnectWindow'));
  windows.registerLate('PromotionWindow', () => import('../../store/views/PromotionWindow'));
  windows.registerLate('SettingsWindow', async () => {
    const { SocialSettingsWindow } = await import('./SocialSettingsWindow');
    return { SettingsWindow: SocialSettingsWindow };
  });
}

/** Without this code, windows only lack their check box for sharing. */
async function offerSharing(): Promise<void> {
  windowShare.createCheckBox = (await import('../views/ShareCheckBox')).createShareCheckBox;
}
