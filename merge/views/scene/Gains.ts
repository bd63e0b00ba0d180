import { call, delay, Node, type Point, Sprite, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { animateDelta } from '../../../framework/ui/effects/animateDelta';
import { flightTargets } from '../../../framework/ui/effects/flightTargets';
import { jumpCollectAnimation } from '../../../framework/ui/effects/jumpCollectAnimation';
import type { FlightKind, FlightOptions, WorkerReward } from '../../model/Purse';
import type { SpawnSource } from '../../model/spawnOptions';
import type { Fogs } from '../../progression/fog/Fogs';
import type { Map2dView } from '../map/Map2dView';
import { sceneStyle } from './sceneStyle';

const ICONS: Record<FlightKind, string> = {
  coins: '@flying#frame#flying_coin_png',
  energy: '@flying#frame#flying_energy_png',
  wands: '@flying#frame#flying_wand_png',
  rubies: '@flying#frame#flying_ruby_png',
  exp: '@flying#frame#flying_exp_png',
  worker: '@reward_icons#frame#reward_worker_png',
};

/** The counter that each kind of reward flies to. */
const COUNTERS: Record<FlightKind, string> = {
  coins: 'CoinsItem',
  energy: 'LivesItem',
  wands: 'WandsItem',
  rubies: 'GoldItem',
  exp: 'GameLevelItem',
  worker: 'WorkersItem',
};

/** Seconds between two flying icons. */
const STAGGER = 0.1;

interface Source {
  place: Point;
  parent: Node;
}

/** Animates rewards: icons jump out of their source and fly to their counter. */
export class Gains {
  constructor(
    private readonly map: Map2dView,
    private readonly content: Node,
    private readonly fogs: Fogs,
  ) {}

  /** Returns how many icons fly for an amount. */
  static countPictures(amount: number): number {
    if (amount >= 100) return 8;
    if (amount >= 50) return 5;
    return Math.min(amount, 3);
  }

  /** Calls back when the last icon has landed, or at once when there is nothing to show. */
  fly(
    kind: FlightKind,
    amount: number | WorkerReward,
    from: SpawnSource,
    options: FlightOptions & { withoutDelta?: boolean },
    done: () => void,
  ): void {
    const source = this.locate(from);
    const number = typeof amount === 'number' ? amount : 1;
    const count = kind === 'worker' ? 1 : (options.flyAmount ?? Gains.countPictures(number));
    const target = this.findTarget(kind);
    if (!source || !target || count <= 0) {
      done();
      return;
    }
    const scale = options.beginScale ?? sceneStyle.flyingIcons.scale;
    for (let index = 0; index < count; index++) {
      const image = new Sprite(ICONS[kind]);
      image.setScale(scale);
      image.setPosition(source.place.x, source.place.y);
      source.parent.addChild(image);
      image.replaceParentSamePlace(target.space, { keepScale: true });
      image.zOrder = 1000 - index;
      const dist = chooseJump(index / count, options.jumpSide);
      this.launch(image, target, dist, STAGGER * (index + Math.random()), index === count - 1 ? done : undefined);
    }
    if (options.withoutDelta) return;
    this.write(number, ICONS[kind], source, { dy: sceneStyle.changeInfo.dy, delay: STAGGER * count + 0.7, scale });
  }

  /** Writes the energy that an action has cost over its source. */
  showEnergyUse(amount: number, from: SpawnSource): void {
    const source = from instanceof Node ? undefined : this.locate(from);
    if (source) this.write(-amount, ICONS.energy, source, { dy: 0, delay: 0, scale: sceneStyle.flyingIcons.scale });
  }

  private launch(image: Node, target: Target, dist: Point, wait: number, callback?: () => void): void {
    const { speed } = sceneStyle.jumpCollect.collect;
    const start = call(() => {
      image.visible = true;
      jumpCollectAnimation(image, {
        jump: { dist, sound: '@merge#url#coins_drop_effect', soundDelay: 0.3, parent: target.space },
        collect: { target: target.node, speed, parent: target.space },
        callback,
      });
    });
    image.visible = false;
    image.runAction(sequence(delay(wait), start));
  }

  private write(
    amount: number,
    icon: string,
    { place, parent }: Source,
    { dy, delay, scale }: { dy: number; delay: number; scale: number },
  ): void {
    const font = FONTS.MENUBAR_TEXT;
    animateDelta(amount, { x: place.x, y: place.y + dy, parent, font, icon, iconScale: scale, delay });
  }

  /** A unit or cell is located on the map, a node by its own position. */
  private locate(source: SpawnSource): Source | undefined {
    if (!source) return undefined;
    if (source instanceof Node) return source.parent && { place: source.getPosition(), parent: source.parent };
    return { place: this.map.getStandingPlace(source), parent: this.map.animations };
  }

  /**
   * Soldiers fly to the land that they are collected for, and the camera shows it. Everything else flies to its
   * counter.
   */
  private findTarget(kind: FlightKind): Target | undefined {
    const { map, content } = this;
    const sign = kind === 'wands' ? (this.fogs.findBlockWithProgress()?.getProgressTarget() as Node) : undefined;
    if (!sign) {
      const node = flightTargets[COUNTERS[kind]];
      return node && { node, space: content };
    }
    const visibleBox = { left: 0.33, right: 0.33, top: 0.33, bottom: 0.33 };
    const look = call(() => map.scroll.scrollToMakeNodeVisible(sign, 1, { visibleBox }));
    content.runAction(sequence(delay(0.7), look));
    return { node: sign, space: map.animations };
  }
}

interface Target {
  node: Node;
  /** Parent of the flying icons. */
  space: Node;
}

/** Spreads the icons from left to right, each at a random depth. */
function chooseJump(fraction: number, side?: 'left' | 'right'): Point {
  const { jumpBoth, jumpLeft, jumpRight } = sceneStyle.jumpCollect;
  const { x1, x2, y1, y2 } = side ? (side === 'left' ? jumpLeft : jumpRight) : jumpBoth;
  return { x: x1 + fraction * (x2 - x1), y: y1 + Math.random() * (y2 - y1) };
}
