import { Resolution } from '../../../core/Resolution';
import { getMobageSdk } from '../MobageSdk';
import { createBlock } from './showStartScreen';

const HEIGHT = 27;

/** Shows links to the portal's own pages, which Mobage requires in every game. */
export function showFooter(): void {
  const { ui } = getMobageSdk();
  const links: Record<string, () => void> = {
    Mobage: () => ui.show('portal'),
    お問い合わせ: () => ui.show('inquiry'),
    設定変更: () => ui.open('client_configuration'),
    特定商取引法: () => ui.show('commercial_transaction'),
  };
  const footer = createBlock('mobageFooter');
  footer.style.height = `${HEIGHT}px`;
  for (const [name, open] of Object.entries(links)) {
    const link = createBlock('', name);
    link.onclick = open;
    footer.append(link);
  }
  document.body.append(footer);
  Resolution.decCanvasHeight = HEIGHT;
  Resolution.setupDesignResolution();
}
