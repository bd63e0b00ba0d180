import { bySource } from '../../core/platform/bySource';
import { openLink } from '../../core/platform/openLink';
import { quarvel } from '../../quarvel';
import { NativeReview } from '../NativeReview';

const BEST = 5;
const GOOD = 4;

/** Opens the review page after the best rating, and a feedback page after others. */
export function followRating(stars: number): void {
  const { eventLogger, config } = quarvel;
  if (stars === BEST) askForReview();
  eventLogger.logEvent(`rate_${stars}`);
  if (stars < GOOD) openLink(bySource(config.dontLikeGameUrl ?? {}));
}

/** Uses the platform's in-game review if possible, else the game's page in the store. */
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
  const { rate, sections, source } = quarvel.config;
  return bySource(rate?.urls ?? {}) ?? sections?.[source]?.url;
}
