import { Node, Sprite } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';
import { mineSceneryStyle as style } from './mineStyles';

/** Heights in the scene, from bottom to top. */
interface FreeSpace {
  screenBottom: number;
  progressTop: number;
  fieldBottom: number;
  totalsTop: number;
  screenTop: number;
}

/**
 * Lanterns, crystals and the sleeping dragon around the field of a portrait screen. Wider screens see those that are
 * painted on the background.
 */
export class MineScenery extends Node {
  private readonly dragon = new Spine('@minesweeper#json#hoard_json');
  private readonly lanterns = [createSprite('lantern'), createSprite('lantern')];
  private readonly crystals = [createSprite('crystals_pink'), createSprite('crystals_blue')];

  constructor() {
    super();
    this.dragon.setIdle('animation');
    this.dragon.setAnchorPoint(0, 0);
    for (const node of [...this.lanterns, ...this.crystals, this.dragon]) this.addChild(node);
  }

  place(width: number, { screenBottom, progressTop, fieldBottom, totalsTop, screenTop }: FreeSpace): void {
    const { lantern, crystal, dragon } = style;
    this.lanterns.forEach((node, index) => {
      node.setAnchorPoint(0.5, 1);
      node.setPosition(width / 2 + (index ? lantern.x : -lantern.x), Math.max(screenTop, totalsTop + lantern.height));
    });
    this.crystals.forEach((node, index) => {
      node.setAnchorPoint(0.5, 0);
      node.setPosition(index ? width - crystal.x : crystal.x, screenBottom);
    });
    const room = fieldBottom - progressTop - dragon.margin;
    this.dragon.setScale(Math.min(dragon.scale, room / this.dragon.height));
    this.dragon.setPosition(dragon.x, progressTop);
  }
}

const createSprite = (name: string) => new Sprite(`@minesweeper#frame#${name}`);
