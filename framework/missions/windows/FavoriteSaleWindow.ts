import { forMode, isUprightScreen, type Node } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { CountDown } from '../../core/time/CountDown';
import { quarvel } from '../../quarvel';
import { findMoneyProduct, type MoneyProduct } from '../../store/MoneyProducts';
import { MoneyTileModel } from '../../store/tiles/MoneyTileModel';
import { addLotteryBadge } from '../../store/views/addLotteryBadge';
import { createMoneyTile } from '../../store/views/createMoneyTile';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout, type LayoutOptions } from '../../ui/layout/Layout';
import { Spine } from '../../ui/spine/Spine';
import { createParagraph } from '../../ui/text/createParagraph';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { CountDownView } from '../../ui/widgets/CountDownView';
import { createBubble } from '../../ui/widgets/createBubble';
import { StoryTeller } from '../../ui/widgets/StoryTeller';
import { Window } from '../../ui/window/Window';
import { RewardsListComponent } from '../../windows/RewardsListComponent';
import type { Mission } from '../Mission';
import type { Favorite } from '../sales/Favorite';
import { createSaleBadge } from './createSaleBadge';
import { favoriteSaleStyle as style } from './saleStyles';

const texts = 'messages:FavoriteSaleWindow.';

/** Offers the player's favourite product with a bonus. An open window still sells it after the sale's end. */
export class FavoriteSaleWindow extends Window {
  private readonly sale: Favorite;
  private readonly product: MoneyProduct;

  constructor(private readonly mission: Mission) {
    super();
    this.sale = mission.logic as Favorite;
    this.product = findMoneyProduct(this.sale.productId!)!;
  }

  protected override listBundles(): string[] {
    return [
      'reward_icons',
      'tile_shop',
      'missions',
      'favorite_sale',
      'dialogues_minimal',
      ...StoryTeller.listBundles(),
    ];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'favoritesalewindow',
      sound: '@missions#url#sale_window_effect',
      title: 'messages:FavoriteSaleWindow.title',
      content: () => this.createContent(),
      button: { text: quarvel.payments.getPrice(this.product), onPressed: () => this.buy() },
    });
    addLotteryBadge(this.buttons!.children[0]!, this.product.key);
  }

  private buy(): void {
    const { sale, product } = this;
    sale.beginPayment();
    quarvel.payments.buy(product, undefined, () => sale.endPayment());
  }

  /** Pays an owed bonus: after a purchase, and when the page was closed before the payment. */
  protected override onShow(): void {
    const reward = this.mission.getPrize();
    if (!reward) return;
    quarvel.windows.open('RewardWindow', { reward, onTaken: () => this.mission.markRewarded() });
    this.close();
  }

  private createContent(): Node {
    const tileModel = new MoneyTileModel(this.product);
    const styles = tileModel.getReward().boosters ? style.tile.pack : style.tile.coins;
    const tile = createMoneyTile(tileModel, { size: 'small', noTitle: true, styles });
    const bonus = new RewardsListComponent(this.sale.getReward(), { amountInRow: 2, reward: { amountPrefix: '' } });
    fitToBox(bonus, { width: style.bonus.width, height: tile.height, maxScale: forMode(style.bonus.maxScales) });
    const plus = generateOnlyText('+', FONTS.SALE_ACCENT!);
    addLight(bonus);
    const offer = new Layout([tile, plus, bonus], { margin: style.margin });
    const badge = createSaleBadge('favorite_sale', [`${texts}badge1`, `${texts}badge2`], style.badge.textWidth);
    badge.setPosition(style.badge.x, offer.height + forMode(style.badge.y));
    offer.addChild(badge, 1);
    const speech = createParagraph(`${texts}text`, FONTS.FORCE_MESSAGE_TEXT!, { width: forMode(style.textWidths) });
    const advice = new Layout([new StoryTeller(), createBubble(speech, style.bubble)]);
    const { margin, wideMargin } = style;
    const column: LayoutOptions = { direction: TOP_TO_BOTTOM, margin };
    return isUprightScreen()
      ? new Layout([this.createTimer(), offer, advice], column)
      : new Layout([offer, new Layout([this.createTimer(), advice], column)], { margin: wideMargin });
  }

  private createTimer(): Node {
    const left = this.mission.getTimeLeft();
    if (left <= 0) return write('lastChance');
    // A countdown must not rebuild the content from inside its own view.
    const onFinish = () => this.runAsync(() => this.rebuild());
    const clock = new CountDownView(new CountDown(left, { onFinish }), { font: FONTS.SALE_TEXT! });
    return new Layout([write('Expires'), clock], { margin: style.margin });
  }
}

/** Beams turn behind the bonus. */
function addLight(bonus: Node): void {
  const light = new Spine('@favorite_sale#json#light_json');
  light.setIdle('idle');
  light.setScale(style.light.scale);
  bonus.put(light, {}, -1);
}

function write(key: string): Node {
  const text = generateOnlyText(`${texts}${key}`, FONTS.SALE_TEXT!);
  text.fitTo(style.width);
  return text;
}
