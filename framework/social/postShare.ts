import { once } from '../core/once';
import { quarvel } from '../quarvel';
import { cycleShareData } from './cycleShareData';
import { type OnResult, Social } from './Social';

/** The content of a post: its occasion, and the placeholders of its texts. */
export interface ShareOptions {
  shareId: string;
  toReplace?: Record<string, unknown>;
}

/** Opens the platform's dialog for a post. Calls back once, and only when the player has posted. */
export function postShare({ shareId, toReplace }: ShareOptions, onShared: () => void): void {
  quarvel.social.checkConnection(() =>
    quarvel.social.shareDialog(cycleShareData(shareId, toReplace), createShareResult(shareId, onShared)),
  );
}

/** Returns the result handler of a share. Some SDKs return their result twice. */
export function createShareResult(shareId: string, onShared: () => void): OnResult {
  return once((code: number) => {
    if (code !== Social.CODE_SUCCEED) {
      console.log(`Sharing failed, error #${code}`);
      return;
    }
    quarvel.eventLogger.logEvent('share');
    quarvel.eventLogger.logEvent('share_item', { id: shareId });
    onShared();
  });
}
