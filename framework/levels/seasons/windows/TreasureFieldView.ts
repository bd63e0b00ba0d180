import {
  asScenery,
  backOut,
  call,
  delay,
  ease,
  easeInOut,
  listenMouse,
  listenTouch,
  Node,
  type Point,
  repeatForever,
  Sprite,
  scaleTo,
  sequence,
} from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { playOnce } from '../../../ui/spine/playOnce';
import { Spine } from '../../../ui/spine/Spine';
import { TreasureSearch } from '../TreasureSearch';
import { treasureSearchStyle as style } from './seasonStyles';

export interface Place {
  col: number;
  row: number;
}

const { WIDTH, HEIGHT } = TreasureSearch;
const pointerJson = '@treasuresearch#json#pointer_json';

/** The field of the treasure search: an image under a grid of covers. Calls `onTap` with the tapped cell. */
export class TreasureFieldView extends Node {
  private readonly covers: Sprite[][];
  private readonly pointer = isLinkLoaded(pointerJson) ? new Spine(pointerJson) : undefined;
  /** Replaces the pointer in games without its animation. */
  private copy?: Node;
  private hovered?: Sprite;

  constructor(
    private readonly game: TreasureSearch,
    onTap: (place: Place) => void,
  ) {
    super();
    const { cell } = style;
    this.setContentSize(WIDTH * cell.width, HEIGHT * cell.height);
    this.setAnchorPoint(0.5, 0.5);
    const map = '@treasuresearch#frame#map';
    if (isLinkLoaded(map)) this.place(new Sprite(map), { x: this.width / 2, y: this.height / 2 });
    this.covers = Array.from({ length: HEIGHT }, (_, row) =>
      Array.from({ length: WIDTH }, (_, col) => this.addCell({ col, row })),
    );
    if (this.pointer) this.addChild(this.pointer, 1);
    game.on('open', (place) => this.showDig(place), this);
    game.on('prize', (place) => this.showFind(place), this);
    listenTouch(this, {
      onBegan: ({ location }) => this.findPlace(location) !== undefined,
      onEnded: ({ location }) => {
        const place = this.findPlace(location);
        if (place) onTap(place);
      },
    });
    listenMouse(this, { onMove: ({ location }) => this.hover(this.findPlace(location)) });
  }

  private addCell({ col, row }: Place): Sprite {
    const { game } = this;
    const cover = new Sprite(`@treasuresearch#frame#cover_${WIDTH * row + col}`);
    this.place(cover, locate({ col, row }));
    cover.visible = game.hasElement(col, row);
    if (game.gemWasThere(col, row)) this.addFlower({ col, row });
    return cover;
  }

  private addFlower(place: Place): Sprite {
    const flower = new Sprite('@treasuresearch#frame#cross');
    this.place(flower, locate(place));
    return flower;
  }

  private place(node: Node, { x, y }: Point): void {
    node.setPosition(x, y);
    this.addChild(node);
  }

  /** Returns the cell at a point while the player may dig. */
  private findPlace(world: Point): Place | undefined {
    const { game, width, height } = this;
    const { x, y } = this.convertToNodeSpace(world);
    if (!game.running || game.paused || x < 0 || y < 0 || x > width || y > height) return undefined;
    return {
      col: Math.min(WIDTH - 1, Math.floor(x / style.cell.width)),
      row: Math.min(HEIGHT - 1, Math.floor(y / style.cell.height)),
    };
  }

  private hover(place?: Place): void {
    const cover = place && this.game.hasElement(place.col, place.row) ? this.covers[place.row]![place.col] : undefined;
    if (cover === this.hovered) return;
    this.hovered = cover;
    if (this.pointer) this.pointer.visible = false;
    this.copy?.removeFromParent();
    this.copy = undefined;
    if (!cover) return;
    if (this.pointer) {
      this.pointer.setPosition(cover.x, cover.y);
      this.pointer.setAnimation(0, 'animation');
      quarvel.audio.playSound('@treasuresearch#url#shot_sfx');
    } else this.liftCell(place!);
  }

  /** Shows a pulsing copy of a covered cell, with the cross on it. */
  private liftCell(place: Place): void {
    const parts = ['hover_bottom', `cover_${WIDTH * place.row + place.col}`, 'cross'];
    this.copy = new Node();
    for (const name of parts) this.copy.addChild(new Sprite(`@treasuresearch#frame#${name}`));
    const pulse = sequence(ease(scaleTo(0.7, 1.04), easeInOut(2)), ease(scaleTo(0.8, 0.95), easeInOut(2)));
    this.copy.runAction(asScenery(repeatForever(pulse)));
    this.place(this.copy, locate(place));
  }

  private showDig({ col, row }: Place): void {
    const cover = this.covers[row]![col]!;
    this.hover();
    playOnce(this, '@treasuresearch#json#clouds_json', { x: cover.x, y: cover.y, zOrder: 2 });
    const uncover = call(() => {
      cover.visible = false;
    });
    this.runAction(sequence(delay(0.05), uncover));
  }

  private showFind(place: Place): void {
    const flower = this.addFlower(place);
    flower.setScale(0);
    flower.runAction(sequence(delay(style.findTime.flower), ease(scaleTo(0.4, 1), backOut)));
    const { key: animation, findTime } = style;
    if (!animation) return;
    const middle = { x: this.width / 2, y: this.height / 2 };
    const celebrate = () => playOnce(this, '@treasuresearch#json#chest_json', { ...middle, animation, zOrder: 3 });
    this.runAfter(findTime.sound, celebrate);
  }
}

const locate = ({ col, row }: Place): Point => ({
  x: (col + 0.5) * style.cell.width,
  y: (row + 0.5) * style.cell.height,
});
