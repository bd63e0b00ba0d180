import type { Windows } from '../../ui/window/Windows';

/** What players can open whose platform knows them. */
export function registerSocialWindows(windows: Windows): void {
  windows.registerLate('FbConnectWindow', () => import('./FbConnectWindow'));
  windows.registerLate('PromotionWindow', () => import('../../store/views/PromotionWindow'));
  windows.registerLate('SettingsWindow', async () => {
    const { SocialSettingsWindow } = await import('./SocialSettingsWindow');
    return { SettingsWindow: SocialSettingsWindow };
  });
}
