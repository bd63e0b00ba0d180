import { type Node, Sprite } from '../../../engine';
import { openLink } from '../../core/platform/openLink';
import { findSource } from '../../core/platform/sources';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Button } from '../../ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { onClick } from '../../ui/pointer/onClick';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { Window } from '../../ui/window/Window';
import type { PromotedGame } from '../Promotion';

/** Rubies for opening the other game. */
const BONUS = 10;
/** Error code for "the player cancelled". */
const CANCELLED = 'USER_INPUT';

addFonts({ PROMOTION_BUTTON_TEXT: { ...FONTS.BUTTON_TEXT!, size: 55 } });

export const promotionWindowStyle = styleTable('PromotionWindow', {
  padding: { x: 20, top: 30 },
  text: { width: 620, margin: 20 },
  button: { width: 300, height: 160 },
  bonus: { scale: 0.5, margin: 10 },
});

/** Shows another game of the family, with a link to it. */
export class PromotionWindow extends Window {
  private readonly game: PromotedGame;

  constructor(game = quarvel.promotion.getFirstAvailable()!) {
    super();
    this.game = game;
  }

  protected override listBundles(): string[] {
    return [this.bundle];
  }

  /** Bundle in the player's language, or the English one. */
  private get bundle(): string {
    const own = `promotion_${this.game.id}_${quarvel.settings.language}`;
    return bundles[own] ? own : `promotion_${this.game.id}_en`;
  }

  protected override onWindowLoaded(): void {
    const { padding, text, button } = promotionWindowStyle;
    quarvel.eventLogger.logEvent(`promo_show_${this.game.id}`);
    quarvel.promotion.setProcessed(this.game);
    const words = quarvel.bundleLoader.getJson<Record<'title' | 'description', string>>(this.bundle, 'words_json')!;
    const description = generateOnlyText(words.description, FONTS.WINDOW_SMALL_TEXT!);
    description.setDimensions(text.width);
    description.setHorizontalAlignment('center');
    const banner = new Sprite(`@${this.bundle}#frame#image`);
    onClick(banner, () => this.onPressed());
    super.onWindowLoaded({
      name: 'promotionwindow',
      title: words.title,
      content: new Layout([banner, description], { direction: TOP_TO_BOTTOM, margin: text.margin, padding }),
      buttons: [new Button({ ...button, content: this.getButtonContent(), onClicked: () => this.onPressed() })],
    });
  }

  private isRewardAvailable(): boolean {
    return !findSource().noPromotionReward;
  }

  private getButtonContent(): Node {
    const { bonus } = promotionWindowStyle;
    const caption = generateTTFText('messages:Play', FONTS.PROMOTION_BUTTON_TEXT!);
    if (!this.isRewardAvailable()) return caption;
    const ruby = new Sprite('@reward_icons#frame#reward_gold_png');
    ruby.setScale(bonus.scale);
    const row = new Layout([generateTTFText(`+${BONUS}`, FONTS.PROMOTION_BUTTON_TEXT!), ruby], {
      margin: bonus.margin,
    });
    return new Layout([caption, row], { direction: TOP_TO_BOTTOM });
  }

  private onPressed(): void {
    if (this.closed) return;
    const { user, eventLogger } = quarvel;
    this.openGame();
    eventLogger.logEvent(`promo_${this.game.id}`);
    if (this.isRewardAvailable()) {
      user.setGold(user.gold + BONUS);
      eventLogger.logEvent('reward_received', { amount: BONUS });
    }
    this.close();
  }

  private openGame(): void {
    const { social, config } = quarvel;
    const { id, sources } = this.game;
    const link = sources[config.source]!;
    if (social.switchGame) social.switchGame(link, config.name).catch((error) => reportRefusal(id, error));
    else openLink(link);
  }
}

function reportRefusal(id: string, error: unknown): void {
  const { eventLogger, config } = quarvel;
  console.log('PromotionWindow: opening the other game failed', error);
  const isCancelled = Object(error).code === CANCELLED;
  eventLogger.logEvent(`promo_${isCancelled ? 'cancel' : 'error'}_${id}`);
  if (!isCancelled) eventLogger.logEvent(`promo_error_${config.platform}`);
}
