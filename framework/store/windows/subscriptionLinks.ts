import { type ByMode, forMode, type Node } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { waitNoMore } from '../../core/time/waitNoMore';
import { quarvel } from '../../quarvel';
import { Layout } from '../../ui/layout/Layout';
import { applyHover } from '../../ui/pointer/applyHover';
import { onClick } from '../../ui/pointer/onClick';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

addFonts({ TERMS_TEXT: { size: 25 }, TERMS_LINK_TEXT: { size: 25 } });

export const termsStyle = styleTable('Terms', {
  margin: 6,
  /** The window's content shrinks on upright screens, and these texts must stay readable. */
  scale: [1.8, 1, 1] as ByMode<number>,
});

const RESTORE_TIMEOUT_MS = 5000;

function createLink(text: string, onPressed: () => void): Node {
  const link = generateOnlyText(text, FONTS.TERMS_LINK_TEXT!);
  applyHover(link);
  onClick(link, onPressed);
  return link;
}

/** Links to the terms of service and the privacy policy, which the App Store demands beside a subscription. */
export function createTerms(): Node {
  const { terms, privacy } = quarvel.config;
  const open = (page?: string) => () => page && window.open(page, '_blank', 'noopener');
  const parts = [
    createLink('messages:Terms.TermsOfService', open(terms)),
    generateOnlyText('messages:Terms.and', FONTS.TERMS_TEXT!),
    createLink('messages:Terms.PrivacyPolicy', open(privacy)),
  ];
  const row = new Layout(parts, { margin: termsStyle.margin });
  row.setScale(forMode(termsStyle.scale));
  return row;
}

/** Restores purchases of another device, and shows the subscription window again with what was found. */
export function createRestoreLink(): Node {
  const link: Node = createLink('messages:RestorePurchases', () => {
    const { bundleLoader, payments, subscription } = quarvel;
    payments.restore?.();
    const endWait = bundleLoader.addBlockWindow();
    const finish = waitNoMore(RESTORE_TIMEOUT_MS, () => {
      endWait();
      reopen();
    });
    subscription!.onChangeStateListeners.restore = link.createListener(() => {
      if (subscription!.isActive()) finish();
    });
  });
  link.setScale(forMode(termsStyle.scale));
  return link;
}

function reopen(): void {
  const { windows } = quarvel;
  const old = windows.currentWindow();
  if (old?.name !== 'SubscriptionWindow') return;
  // The new window leads to a ready reward when it closes.
  old.onClose = undefined;
  windows.open('SubscriptionWindow');
  old.close();
}
