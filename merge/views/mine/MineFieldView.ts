import {
  backOut,
  call,
  delay,
  ease,
  fadeIn,
  fadeOut,
  forMode,
  jumpBy,
  jumpTo,
  listenMouse,
  listenTouch,
  moveBy,
  Node,
  type Point,
  removeSelf,
  rotateBy,
  Sprite,
  scaleTo,
  sequence,
  spawn,
  type Touch,
} from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { collectAnimation } from '../../../framework/ui/effects/collectAnimation';
import { TapFilter } from '../../../framework/ui/scroll/TapFilter';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { type Content, HEIGHT, type Place, type PrizeKind, WIDTH } from '../../minigames/mine/MineField';
import type { MinePrize, MineSweeper } from '../../minigames/mine/MineSweeper';
import { FlagBucket } from './FlagBucket';
import { MineCellView } from './MineCellView';
import { findIcons, MineTotals } from './MineTotals';
import { mineFieldStyle as style } from './mineStyles';

const between = (from: number, to: number) => from + Math.random() * (to - from);

/** The field of the mine: handles taps on rocks, animates what they contain, and shows the miner beside them. */
export class MineFieldView extends Node {
  private readonly cells: MineCellView[][];
  readonly totals: MineTotals;
  readonly bucket: FlagBucket;
  private readonly miner = new Spine('@dialogues#json#miner_json');
  /** Parent of the miner, whose own visibility changes with its animations. */
  private readonly besideField = new Node();
  private readonly floor = createScale9Sprite('@minesweeper#frame#floor');
  private readonly taps = new TapFilter(this);
  private isHammering = false;
  private hovered?: MineCellView;

  constructor(private readonly game: MineSweeper) {
    super();
    const { cell } = style;
    this.setContentSize(WIDTH * cell, HEIGHT * cell);
    this.setAnchorPoint(0.5, 0.5);
    this.addFloor();
    this.cells = Array.from({ length: HEIGHT }, (_, row) =>
      Array.from({ length: WIDTH }, (_, col) => {
        const view = new MineCellView({ col, row });
        this.addChild(view);
        return view;
      }),
    );
    this.totals = new MineTotals(game);
    this.totals.setPositionRound({ x: { align: 'center' }, y: this.height + style.totals.dy + this.totals.height / 2 });
    this.addChild(this.totals, 2);
    this.addMiner();
    this.bucket = new FlagBucket(this, game);
    this.addChild(this.bucket, 1);
    this.listenToGame();
    this.listenToFinger();
  }

  /** True while the player may act. */
  get isOpen(): boolean {
    return this.game.running && !this.game.paused;
  }

  // ——— Around the field ———

  /** Shows the miner on landscape screens only. On portrait screens, the bucket is below the field, not beside it. */
  placeAround(): void {
    this.besideField.visible = forMode([false, false, true]);
    const { bucket } = this;
    const { beside, below } = style.bucket;
    const { dx, y } = forMode([below, beside, beside]);
    bucket.setPosition(this.width + dx + (bucket.width * bucket.scaleX) / 2, y);
  }

  /** Cracked rocks leave dark ground. */
  private addFloor(): void {
    const { floor } = this;
    const { margin } = style.floor;
    floor.setContentSize(this.width + 2 * margin, this.height + 2 * margin);
    floor.setAnchorPoint(0.5, 0.5);
    floor.setPosition(this.width / 2, this.height / 2);
    this.addChild(floor, -1);
  }

  /** Hides the miner while a window shows it too. */
  showMiner(isShown: boolean): void {
    this.miner.stopAllActions();
    this.miner.runAction(isShown ? fadeIn(0.2) : fadeOut(0.2));
  }

  private addMiner(): void {
    const { miner } = this;
    miner.setScale(style.person.scale);
    miner.setAnchorPoint(0.5, 0);
    miner.setPosition(style.person.dx, 0);
    miner.setIdle('idle');
    this.besideField.addChild(miner);
    this.addChild(this.besideField);
  }

  // ——— Input ———

  private listenToFinger(): void {
    listenTouch(this, {
      onBegan: (touch) => this.isOpen && this.findPlace(touch.location) !== undefined,
      onEnded: (touch) => this.tap(touch),
    });
    listenMouse(this, { onMove: ({ location }) => this.hover(location) });
  }

  findPlace(world: Point): Place | undefined {
    const { x, y } = this.convertToNodeSpace(world);
    if (x < 0 || y < 0 || x > this.width || y > this.height) return undefined;
    const at = (distance: number, last: number) => Math.min(last, Math.floor(distance / style.cell));
    return { col: at(x, WIDTH - 1), row: at(y, HEIGHT - 1) };
  }

  getRock({ col, row }: Place): MineCellView {
    return this.cells[row]![col]!;
  }

  private tap(touch: Touch): void {
    if (this.taps.isDisturbed(touch)) return;
    const place = this.findPlace(touch.location);
    if (!place || !this.isOpen || this.isHammering || !this.game.isClosed(place)) return;
    if (this.game.hasFlag(place) || touch.button !== 0) this.game.switchFlag(place);
    else this.strike(place);
  }

  /** Cracks a rock when the hammer lands. Other taps are ignored meanwhile. */
  private strike(place: Place): void {
    this.isHammering = true;
    const { x, y } = this.getRock(place).getPosition();
    playOnce(this, '@minesweeper#json#hammer_json', { x, y, zOrder: 5 }).setScale(style.hammer.scale);
    const land = call(() => {
      this.isHammering = false;
      this.game.open(place);
    });
    this.runAction(sequence(delay(style.hammer.time), land));
  }

  private hover(point: Point): void {
    const place = this.isOpen ? this.findPlace(point) : undefined;
    if (!place || !this.game.isClosed(place)) return;
    const view = this.getRock(place);
    if (view === this.hovered) return;
    this.hovered?.runAction(scaleTo(0.15, 1));
    view.setScale(style.hoverScale);
    this.hovered = view;
  }

  // ——— Reactions to the model ———

  private listenToGame(): void {
    const { game } = this;
    game.onOpen = this.createListener((place, bombs) => {
      this.getRock(place).crack();
      this.getRock(place).showNumber(bombs);
      quarvel.audio.playSound('@minesweeper#url#pickaxe_effect');
      quarvel.audio.playSound('@minesweeper#url#miner_good_effect');
      this.miner.setAnimationAndIdleAfter('dialogue_smile_short', 'idle');
    });
    game.onOpenBomb = this.createListener((place) => {
      this.getRock(place).crack();
      this.getRock(place).showBomb();
      quarvel.audio.playSound('@minesweeper#url#pickaxe_effect');
      quarvel.audio.playSound('@minesweeper#url#miner_fail_effect');
      this.miner.setAnimationAndIdleAfter('dialogue_sad1', 'dialogue_sad');
    });
    game.onFind = this.createListener((place, prize) => this.collect(place, prize));
    game.onChangeFlag = this.createListener((place, isSet) => this.bucket.changeFlag(place, isSet));
    game.onLosePrize = this.createListener((prize) => this.burst(prize));
    game.onReveal = this.createListener((place, content) => this.reveal(place, content));
    game.onExplode = this.createListener((place, done) => this.explode(place, done));
    game.on(
      'resumed',
      () => {
        this.miner.setAnimationAndIdleAfter('dialogue_smile_short', 'idle');
        quarvel.audio.playSound('@minesweeper#url#continue_effect');
        quarvel.audio.playSound('@minesweeper#url#miner_good_effect');
      },
      this,
    );
  }

  private collect(place: Place, prize: MinePrize): void {
    const icon = this.createIcon(place, prize.type);
    const { scale, speed } = style.prize;
    icon.setScale(0.5 * scale);
    const jump = jumpTo(0.4, { x: icon.x + between(-100, 100), y: icon.y - between(150, 200), height: 60 });
    const fly = call(() =>
      collectAnimation(icon, this.totals.getTarget(prize.type), {
        speed,
        targetEffect: true,
        callback: () => {
          quarvel.audio.playSound('@minesweeper#url#prize_effect');
          if (this.running) this.totals.change(prize);
        },
      }),
    );
    icon.runAction(sequence(spawn(jump, scaleTo(0.4, 1.2 * scale)), delay(0.3), fly));
  }

  private explode(place: Place, done: () => void): void {
    this.getRock(place).explode();
    quarvel.audio.playSound('@minesweeper#url#pickaxe_effect');
    const boom = call(() => {
      this.miner.setAnimationAndIdleAfter('dialogue_fail1', 'dialogue_fail');
      quarvel.audio.playSound('@minesweeper#url#bomb_effect');
      done();
      this.getRock(place).showBomb();
    });
    this.runAction(sequence(delay(1), boom));
  }

  /** Makes the lost finds fly out of the total. */
  private burst(prize: MinePrize): void {
    this.totals.change(prize);
    const target = this.totals.getTarget(prize.type);
    for (let i = 0; i < Math.min(8, -prize.amount); i++) {
      const icon = new Sprite(findIcons[prize.type]);
      target.addChild(icon);
      icon.setPosition(target.width / 2, target.height / 2);
      const time = between(0.6, 0.9);
      const away = jumpBy(time, { x: between(-1000, 1000), y: -1500, height: between(1200, 1600) });
      icon.runAction(sequence(spawn(away, rotateBy(time, between(150, 300)), scaleTo(time, 1.4)), removeSelf()));
    }
  }

  private reveal(place: Place, content: Content): void {
    this.getRock(place).crack();
    if (content === 'bomb') this.getRock(place).showBomb();
    else if (content !== 'empty') {
      const icon = this.createIcon(place, content);
      const { time, scale } = style.reveal;
      icon.setScale(0);
      icon.opacity = 0;
      icon.runAction(spawn(ease(scaleTo(time, scale), backOut), fadeIn(time)));
    }
  }

  private createIcon(place: Place, kind: PrizeKind): Node {
    const icon = new Sprite(findIcons[kind]);
    const { x, y } = this.getRock(place).getPosition();
    icon.setPosition(x, y);
    this.addChild(icon, 4);
    return icon;
  }

  // ——— End of the game ———

  cheer(): void {
    this.miner.setIdle('dialogue_smile');
    quarvel.audio.playSound('@minesweeper#url#victory_effect');
  }

  leave(): void {
    for (const node of [this.floor, ...this.cells.flat(), this.totals, this.bucket]) node.runAction(fadeOut(0.3));
    this.miner.runAction(sequence(moveBy(0.2, 0, -this.miner.height * style.person.scale), removeSelf()));
  }
}
