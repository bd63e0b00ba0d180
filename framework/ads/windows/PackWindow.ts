import { type ByMode, delay, fadeTo, forMode, Node, sequence } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { outlined } from '../../core/styles/outlined';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { createLotteryFooter } from '../../store/views/createLotteryFooter';
import { MoneyButton } from '../../store/views/MoneyButton';
import { playSound } from '../../ui/effects/playSound';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Spine } from '../../ui/spine/Spine';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { placePercentSign } from '../../ui/text/placePercentSign';
import { createUnframedStyle } from '../../ui/window/createUnframedStyle';
import { Window } from '../../ui/window/Window';
import { RewardsListComponent } from '../../windows/RewardsListComponent';

addFonts({ PACK_TITLE: outlined(90), PACK_DESCRIPTION: outlined(48), STARTER_PACK_REWARD: outlined(60) });

/** Positions are offsets from the content's centre. */
export const packWindowStyle = styleTable('PackWindow', {
  widths: [860, 1200, 1200] as ByMode<number>,
  height: 1150,
  title: { y: 500, height: 110 },
  /** Behind the title. The margin is on both sides of the text. */
  ribbon: { image: '@windows#frame#window_title_background', y: 492, margin: 80, height: 130 },
  description: { y: 385, height: 70 },
  rewards: { y: 215, height: 250, margin: 30, iconScale: 1.3 },
  box: { y: -140 },
  button: { y: -470, width: 380, height: 130 },
  /** Seconds until the rewards appear. The box has landed by then. */
  delay: 1.5,
  fadeTime: 0.675,
  /** The idle animation begins this many seconds before the opening one ends. */
  overlapTime: 0.7,
  footer: { y: -560 },
  /** Label with the saved part of the price, if the game has one. */
  discount: undefined as { x: number; y: number; font: string } | undefined,
});

/** Sells the next starter pack. */
export class PackWindow extends Window {
  private readonly pack = quarvel.packManager.get()!;

  constructor(private readonly options: { windowBg?: string } = {}) {
    super();
  }

  protected override listBundles(): string[] {
    return ['reward_icons', 'starter_pack'];
  }

  protected override onWindowLoaded(): void {
    const { eventLogger } = quarvel;
    const { id, stage } = this.pack;
    super.onWindowLoaded({
      name: 'packwindow',
      content: () => this.createContent(),
      noBackground: true,
      windowBg: this.options.windowBg,
      styles: createUnframedStyle(),
      adjustToContent: true,
      closeButtonDelay: 1,
    });
    eventLogger.logEvent('packwindow_opened');
    eventLogger.logEvent(`packwindow_opened_${id}${stage ? `_${stage}` : ''}`);
  }

  protected override onShow(): void {
    this.runAction(sequence(delay(0.1), playSound('@starter_pack#url#starter_pack_effect')));
  }

  /** Returns the height by which the content stands above the screen's middle, to leave space below. */
  protected getRise(): number {
    return 0;
  }

  private createContent(): Node {
    const { widths, height, title, ribbon, description, rewards, box, button, overlapTime, discount, footer } =
      packWindowStyle;
    const width = forMode(widths);
    const { product, stage } = this.pack;
    const rise = this.getRise();
    const page = new Node();
    page.setContentSize(width, height + 2 * rise);
    const content = new Node();
    content.setContentSize(width, height);
    content.setAnchorPoint2();
    page.put(content, { y: rise });
    const gift = new Spine('@starter_pack#json#pack_json');
    gift.setAnimationAndIdleAfter(`${stage}_start`, `${stage}_idle`, -overlapTime);
    content.put(gift, { y: box.y });
    const titleText = generateOnlyText(product.title, FONTS.PACK_TITLE!);
    titleText.fitTo(width - 2 * ribbon.margin, title.height);
    const plate = createScale9Sprite(ribbon.image);
    plate.setContentSize(titleText.width * titleText.scaleX + 2 * ribbon.margin, ribbon.height);
    content.put(plate, { y: ribbon.y });
    content.put(titleText, { y: title.y });
    const descriptionText = generateOnlyText(product.description, FONTS.PACK_DESCRIPTION!);
    descriptionText.fitTo(width, description.height);
    content.put(descriptionText, { y: description.y });
    const list = new RewardsListComponent(product.reward!, {
      font: FONTS.STARTER_PACK_REWARD,
      maxRows: 1,
      margin: rewards.margin,
      iconScale: rewards.iconScale,
    });
    fitToBox(list, { width, height: rewards.height });
    list.setAnchorPoint2();
    appear(list);
    content.put(list, { y: rewards.y });
    if (discount && product.discount) {
      const label = generateOnlyText(placePercentSign(`-${product.discount}`), FONTS[discount.font]!);
      appear(label);
      content.put(label, discount);
    }
    for (const line of createLotteryFooter()) content.put(line, footer);
    content.put(new MoneyButton(product, { ...button, onBought: () => this.closeIfOpen() }), { y: button.y });
    return page;
  }
}

/** Fades in when the box has landed. */
function appear(node: Node): void {
  node.cascadeOpacity = true;
  node.opacity = 0;
  node.runAction(sequence(delay(packWindowStyle.delay), fadeTo(packWindowStyle.fadeTime, 255)));
}
