import type { Windows } from '../../ui/window/Windows';
import { SocialManager } from '../SocialManager';

/** What players see whose platform knows them. */
export function registerSocialWindows(windows: Windows): void {
  SocialManager.greet = async (userName) => (await import('../views/greetPlayer')).greetPlayer(userName);
  windows.registerLate('FbConnectWindow', () => import('./FbConnectWindow'));
  windows.registerLate('PromotionWindow', () => import('../../store/views/PromotionWindow'));
  windows.registerLate('SettingsWindow', async () => {
    const { SocialSettingsWindow } = await import('./SocialSettingsWindow');
    return { SettingsWindow: SocialSettingsWindow };
  });
}
