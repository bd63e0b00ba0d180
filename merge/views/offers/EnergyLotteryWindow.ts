import {
  type ByMode,
  call,
  delay,
  forMode,
  moveTo,
  Node,
  type Point,
  sequence,
  spawn,
  type Touch,
} from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { GridLayout } from '../../../framework/ui/layout/GridLayout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Window } from '../../../framework/ui/window/Window';
import { EnergyLottery } from '../../economy/lottery/EnergyLottery';
import { getGame } from '../../model/Game';
import { LotteryCrate } from './LotteryCrate';

export const energyLotteryWindowStyle = styleTable('EnergyLotteryWindow', {
  board: { width: 960, height: 830 },
  crates: { columns: 3, margin: { x: 80, y: 36 }, scale: 1.12, y: -50 },
  description: { width: 700, height: 60, y: 298 },
  /** Beside the board, or below it on upright screens. */
  sellers: [
    { x: 480, y: -640, scale: 1.2 },
    { x: -190, y: -60, scale: 1.5 },
    { x: -190, y: -60, scale: 1.5 },
  ] as [Seller, Seller, Seller],
  /** Height that the seller needs below the board. */
  roomBelow: [480, 0, 0] as ByMode<number>,
  /** Resting positions, with the blade in the board's frame. The axe is drawn up and left of its origin by `hit`. */
  axes: [
    { x: 1480, y: -590 },
    { x: 1611, y: -350 },
    { x: 1611, y: -350 },
  ] as [Point, Point, Point],
  /** Offset from the crate when the axe strikes. */
  hit: { x: 709, y: -465 },
});

interface Seller {
  x: number;
  y: number;
  scale: number;
}

/** Seconds of the axe's two movements: raising it, and striking the crate. */
const AIM = 0.5;
const STRIKE = 0.5667;

/** A board of nine crates. The player opens one and gets its energy. */
export class EnergyLotteryWindow extends Window {
  private axe!: Spine;
  private seller!: Spine;
  private crates: LotteryCrate[] = [];
  /** True when the energy has been paid; any touch then closes the window. */
  private isOver = false;

  /** @param onClosed called after closing, so that the caller can update its countdown to the next game */
  constructor(private readonly onClosed = noop) {
    super();
  }

  protected override listBundles(): string[] {
    return ['energylotterywindow', 'dialogues'];
  }

  protected override onWindowLoaded(): void {
    this.lottery.initializeLots();
    super.onWindowLoaded({
      name: 'EnergyLotteryWindow',
      title: 'messages:EnergyLotteryWindow.title',
      content: this.createContent(),
      noBackground: true,
      adjustToContent: true,
      regularCloseButton: true,
      // The axe and the seller stand beside the board, and players tap them.
      notCloseByTouchInShadow: true,
      onClose: this.onClosed,
    });
  }

  protected override onChangeSceneSize(): void {
    super.onChangeSceneSize();
    this.placeFigures();
  }

  protected override onTouchEnd(touch: Touch): void {
    if (!this.isOver) super.onTouchEnd(touch);
    else this.closeIfOpen();
  }

  private get lottery(): EnergyLottery {
    return getGame().energyLottery;
  }

  private createContent(): Node {
    const { board, description, crates } = energyLotteryWindowStyle;
    const content = new Node();
    content.setContentSize(board.width, board.height);
    const middle = { x: board.width / 2, y: board.height / 2 };
    const text = generateOnlyText('messages:EnergyLotteryWindow.description', FONTS.LIGHT_TEXT!);
    text.fitTo(description.width, description.height);
    this.crates = EnergyLottery.LOTS.map((_lot, place) => this.createCrate(place));
    const grid = new GridLayout(this.crates, crates);
    grid.setAnchorPoint(0.5, 0.5);
    grid.setScale(crates.scale);
    for (const [node, y] of [
      [createFigure('@energylotterywindow#json#energy_lottery_json', 'animation'), 0],
      [text, description.y],
      [grid, crates.y],
    ] as const) {
      node.setPosition(middle.x, middle.y + y);
      content.addChild(node);
    }
    this.seller = createFigure('@dialogues#json#seller_json', 'lottery');
    this.seller.setAnchorPoint(0.5, 0);
    this.axe = new Spine('@energylotterywindow#json#energy_lottery_axe_json');
    for (const figure of [this.seller, this.axe]) content.addChild(figure);
    this.placeFigures();
    const emerge = call(() => this.axe.setAnimationAndIdleAfter('axe_emergence', 'axe_idle'));
    this.axe.runAction(sequence(delay(0.3), emerge));
    return content;
  }

  private placeFigures(): void {
    const { sellers, axes, roomBelow } = energyLotteryWindowStyle;
    this.leaveRoomBelow(forMode(roomBelow));
    const { x, y, scale } = forMode(sellers);
    this.seller.setScale(scale);
    this.seller.setPosition(x, y);
    const axe = forMode(axes);
    this.axe.setPosition(axe.x, axe.y);
  }

  private createCrate(place: number): LotteryCrate {
    const { lottery } = this;
    const crate = new LotteryCrate(lottery.isUsed(place) ? lottery.getLot(place) : undefined);
    if (!lottery.isUsed(place)) crate.whenChosen(() => this.choose(place));
    return crate;
  }

  /** Pays the energy at once; the axe's animation follows. */
  private choose(place: number): void {
    const amount = this.lottery.useLot(place);
    if (amount === undefined) return;
    const crate = this.crates[place]!;
    const flight = { beginScale: 0.8, withoutDelta: true, delay: 1000 * (AIM + STRIKE) };
    getGame().addReward('energy', amount, crate, flight);
    this.crates.forEach((other, otherPlace) => {
      other.stopListening();
      if (!this.lottery.isUsed(otherPlace)) other.lock();
    });
    quarvel.audio.playSound('@energylotterywindow#url#open_lot_effect');
    this.strike(crate, () => {
      crate.break(amount);
      this.isOver = true;
    });
  }

  private strike(crate: LotteryCrate, onHit: () => void): void {
    const { axe } = this;
    const { hit } = energyLotteryWindowStyle;
    const place = axe.parent!.convertToNodeSpace(crate.parent!.convertToWorldSpace(crate.getPosition()));
    const comeDown = call(() => axe.setAnimation(0, 'axe_crash2', false));
    axe.stopAllActions();
    axe.setAnimation(0, 'axe_crash1', false);
    const fall = moveTo(STRIKE, place.x + hit.x, place.y + hit.y);
    axe.runAction(sequence(delay(AIM), spawn(comeDown, fall), call(onHit)));
  }
}

function createFigure(json: string, animation: string): Spine {
  const figure = new Spine(json);
  figure.setIdle(animation);
  return figure;
}
