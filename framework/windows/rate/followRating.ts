import { bySource } from '../../core/platform/bySource';
import { calcSource } from '../../core/platform/calcSource';
import { openLink } from '../../core/platform/openLink';
import { quarvel } from '../../quarvel';
import { NativeReview } from '../NativeReview';

const BEST = 5;
const GOOD = 4;

/** Leads a player who loves the game to where others read about it, and one who doesn't to where he can tell us why. */
export function followRating(stars: number): void {
  const { eventLogger, config } = quarvel;
  if (stars === BEST) askForReview();
  eventLogger.logEvent(`rate_${stars}`);
  if (stars < GOOD) openLink(bySource(config.dontLikeGameUrl ?? {}));
}

/** In the game, where the platform can ask there; else on the game's page in the shop. */
function askForReview(): void {
  const { eventLogger, social } = quarvel;
  eventLogger.logEvent('rate_send');
  if (NativeReview.isAvailable())
    NativeReview.requestReview((result) => {
      eventLogger.logEvent(`native_review_${result}`);
      if (result !== 'ok') openLink(findReviewPage());
    });
  else if (social.requestReview)
    social.requestReview((isSent) => {
      eventLogger.logEvent(`yandex_review_${Boolean(isSent)}`);
      if (!isSent) openLink(findReviewPage());
    });
  else openLink(findReviewPage());
}

function findReviewPage(): string | undefined {
  const { rate, sections } = quarvel.config;
  return bySource(rate?.urls ?? {}) ?? sections?.[calcSource()]?.url;
}
