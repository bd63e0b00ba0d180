import type { Windows } from '../../ui/window/Windows';
import { SocialManager } from '../SocialManager';

/** Registers the windows of builds with a platform. */
export function registerSocialWindows(windows: Windows): void {
  SocialManager.greet = async (userName) => (await import('../views/greetPlayer')).greetPlayer(userName);
  windows.registerLate('FbConnectWindow', () => import('./FbConnectWindow'));
  windows.registerLate('PromotionWindow', () => import('../../store/views/PromotionWindow'));
  windows.registerLate('SettingsWindow', async () => {
    const { SocialSettingsWindow } = await import('./SocialSettingsWindow');
    return { SettingsWindow: SocialSettingsWindow };
  });
}
