import type { Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { createBox } from '../../../ui/layout/createBox';
import { Layout } from '../../../ui/layout/Layout';
import { playOnce } from '../../../ui/spine/playOnce';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../ui/widgets/ScaledProgressBar';
import { StickersCollection } from '../StickersCollection';
import { StickersCollectionLogic } from '../StickersCollectionLogic';
import { createGift } from './createGift';
import { MissionGameWindow } from './MissionGameWindow';
import { stickersCollectionStyle as style } from './seasonStyles';

const { STICKERS } = StickersCollectionLogic;

/** The book of stickers. Opening it puts in all new ones. */
export class StickersCollectionWindow extends MissionGameWindow {
  private readonly game: StickersCollection;

  constructor(private readonly mission: Mission) {
    super();
    this.game = new StickersCollection(mission);
  }

  protected override listBundles(): string[] {
    return ['stickers_collection', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    const { game, mission } = this;
    game.open();
    this.showGame(game, {
      name: 'stickerscollectionwindow',
      title: 'messages:StickersCollectionWindow.Title',
      content: () => this.createContent(),
      button: { width: style.button.width, text: 'messages:OK' },
      closeButton: false,
      notCloseByTouchInShadow: true,
      help: () => quarvel.windows.open('MissionRulesWindow', mission),
    });
    quarvel.audio.playSound('@stickers_collection#url#stickers_collection_effect');
  }

  private createContent(): Node {
    const text = createParagraph('messages:StickersCollectionWindow.text', FONTS.SEASON_TEXT!, {
      width: style.textWidth,
    });
    return new Layout([createBook(), text, this.createProgress()], {
      direction: TOP_TO_BOTTOM,
      margin: style.margin,
      padding: { top: style.paddingTop },
    });
  }

  private createProgress(): Node {
    const amount = Math.min(this.mission.result, STICKERS);
    const bar = new ScaledProgressBar({
      background: '@stickers_collection#frame#progress_bar_bg',
      progress: '@stickers_collection#frame#progress_bar',
      ...style.fill,
    });
    bar.setDimension(style.bar);
    bar.setAnchorPoint(0.5, 0.5);
    bar.setPercentage((100 * amount) / STICKERS);
    const count = generateOnlyText(`${amount}/${STICKERS}`, FONTS.SEASON_AMOUNT!);
    bar.put(count);
    const gift = createGift('stickers_collection', 'blue');
    gift.setScale(style.gift.scale);
    gift.setPosition(bar.width, bar.height / 2);
    bar.addChild(gift);
    quarvel.tooltipManager.create(gift, {
      text: 'messages:StickersCollectionWindow.prizeTooltip',
      rewards: this.game.getReward(),
      size: style.gift.tooltip,
    });
    const label = generateOnlyText('messages:MissionRulesWindow.StickersCollection.leftToPrize', FONTS.SEASON_TEXT!);
    return new Layout([label, bar], { direction: TOP_TO_BOTTOM, margin: style.margin / 2 });
  }
}

function createBook(): Node {
  const book = new Spine('@stickers_collection#json#book_json');
  book.setAnimationAndIdleAfter('animation', 'idle');
  const box = createBox(style.book, book);
  const json = '@stickers_collection#json#light';
  if (isLinkLoaded(json)) playOnce(box, json, { x: box.width / 2, y: box.height / 2 });
  return box;
}
