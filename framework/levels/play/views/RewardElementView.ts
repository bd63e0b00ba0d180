import {
  type ByMode,
  call,
  forMode,
  isUprightScreen,
  Node,
  type Placement,
  type Point,
  rotateBy,
  Sprite,
  sequence,
  spawn,
} from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import type { Color } from '../../../core/styles/Color';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { flightTargets } from '../../../ui/effects/flightTargets';
import { type HideHandler, makeHideable } from '../../../ui/effects/HideHandler';
import { swell } from '../../../ui/effects/swell';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { ImageFont } from '../../../ui/text/ImageFont';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { RewardKind } from '../../game/levelRewards';
import type { LevelPart, LevelScene } from './LevelScene';

addFonts({ REWARD_ELEMENT_TEXT: { ...FONTS.TEXT!, name: 'default', size: 40 } });

interface CounterStyle {
  position?: ByMode<Placement>;
  /** Replaces `position`: a place for each number of goals, whose panel gets longer with them. */
  positions?: [Placement[], Placement[], Placement[]];
  icon?: Point;
  /** Colour of the amount. */
  color?: Color;
}

export const rewardElementStyle = styleTable('RewardElementView', {
  width: 100,
  height: 100,
  scale: [0.6, 1, 0.7] as [number, number, number],
  iconScale: 1.4,
  /** Image behind the counter, with its offset from the middle, and its tint on hard levels. */
  background: undefined as ByMode<Point & { image: string }> | undefined,
  hardTint: undefined as Color | undefined,
  /** Image behind the amount. */
  amountImage: undefined as string | undefined,
  /** Position of the amount, from the middle of the icon. */
  text: { x: 0, y: -36 },
  position: [
    { x: 70, y: 70 },
    { x: { align: 'right', dx: -24 }, y: 100 },
    { x: 340, y: 70 },
  ] as ByMode<Placement>,
  /** Offset of the point that collected items fly to. */
  target: { x: 0, y: 0 },
  /** True to keep the counter of gold visible on vertical screens, where a chest stands for it. */
  chest: false,
  /** True to hide the counter of a mission until the first item is collected. */
  hideOnStart: false,
  /** Overrides for single counters, by name: "gold", or the name of a mission. */
  own: {
    gold: {
      position: [
        { x: 70, y: 160 },
        { x: { align: 'right', dx: -24 }, y: 230 },
        { x: 340, y: 180 },
      ],
    },
    TulpanTournament: { icon: { x: 0, y: 26 } },
  } as Record<string, CounterStyle>,
});

/** Counters share this place on a vertical screen. */
const GROUP = 'rewardElements';
/** Games whose counters disappear during other flows. */
const HIDING_TYPES = ['board', 'solitaire', 'differences'];

export interface CounterOptions {
  /** Key of the counter's overrides in `rewardElementStyle.own`. */
  name: string;
  icon: string;
  reward: RewardKind;
  /** Name in `flightTargets`, for items that fly to the counter. */
  targetName: string;
  control: string;
  /** The text that a tap on the counter shows. With a control, it disappears during other flows. */
  tooltip: { text: string; control?: string };
}

/** Counts during a level what the player has earned. */
export abstract class RewardElementView extends Node implements LevelPart {
  protected readonly icon: Sprite;
  private readonly text: LabelTTF | ImageFont;
  private readonly hiding?: HideHandler;
  private background?: Node;

  constructor(
    private readonly level: LevelScene,
    private readonly counter: CounterOptions,
  ) {
    super();
    const { width, height, iconScale, amountImage, text, own } = rewardElementStyle;
    const { name, icon, targetName } = counter;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.icon = new Sprite(icon);
    this.icon.setScale(iconScale);
    this.icon.baseScale = iconScale;
    const { x, y } = own[name]?.icon ?? { x: 0, y: 0 };
    this.icon.setPosition(width / 2 + x, height / 2 + y);
    this.text = generateTTFText(this.getAmount(), FONTS.REWARD_ELEMENT_TEXT!);
    this.text.setPosition(width / 2 + text.x, height / 2 + text.y);
    this.addChild(this.icon);
    if (amountImage) {
      const background = new Sprite(amountImage);
      background.setPosition(this.text.x, this.text.y);
      this.addChild(background);
    }
    this.addChild(this.text);
    if (own[name]?.color) this.text.color = own[name].color.hex;
    const target = new Node();
    target.setPosition(width / 2 + rewardElementStyle.target.x, height / 2 + rewardElementStyle.target.y);
    target.registerTarget(flightTargets, targetName);
    this.addChild(target);
    if (!HIDING_TYPES.includes(quarvel.config.type)) return;
    this.hiding = makeHideable(this);
    level.groupToggler.addToGroup(this.hiding, GROUP);
  }

  place(): void {
    const { hiding, counter } = this;
    this.setScale2(rewardElementStyle.scale);
    this.setPositionRound(this.findPlace());
    this.updateBackground();
    this.explain();
    if (!hiding) return;
    hiding.settle();
    // Registering a control again shows it as the new shape of the screen demands.
    quarvel.metha.registerControl(
      counter.control,
      this.createListener((isVisible) => {
        if (!isVisible || !isUprightScreen()) hiding.toggle(isVisible);
      }),
    );
  }

  private findPlace(): ByMode<Placement> {
    const { position, own } = rewardElementStyle;
    const { positions, position: ownPosition = position } = own[this.counter.name] ?? {};
    if (!positions) return ownPosition;
    const places = forMode<Placement[]>(positions);
    return places[(this.level.game.goals?.amountGoals ?? 1) - 1] ?? places.at(-1)!;
  }

  /** The image can differ by the shape of the screen. */
  private updateBackground(): void {
    const { background, hardTint } = rewardElementStyle;
    if (!background) return;
    this.background?.removeFromParent();
    const { image, x, y } = forMode(background);
    this.background = new Sprite(image);
    this.background.setPosition(this.width / 2 + x, this.height / 2 + y);
    if (hardTint && this.level.level.isHard()) this.background.color = hardTint.hex;
    this.addChild(this.background, -1);
  }

  /** The text opens towards the middle of the screen. At the upper edge, one above the counter would be cut off. */
  private explain(): void {
    const { background, icon, hiding: hideHandler, counter } = this;
    const { above, below } = tooltipStyle.LOCATION;
    const position = this.y > getSceneSize().height / 2 ? below : above;
    quarvel.tooltipManager.create(background ?? icon, { ...counter.tooltip, position, hideHandler });
  }

  /** Shows the new amount. */
  protected abstract animateAdded(): void;

  /** Call it when the reward has grown. On a vertical screen, the counter appears for it. */
  protected onAdded(): void {
    const animate = this.createListener(() => this.animateAdded());
    const staysVisible = rewardElementStyle.chest && this.counter.reward === 'gold';
    if (this.hiding && isUprightScreen() && !staysVisible) this.level.groupToggler.show(this.hiding, GROUP, animate);
    else animate();
  }

  /** Shows the new amount while the icon turns once. */
  protected rotateAnimation(): void {
    const { icon, text } = this;
    text.setString(this.getAmount());
    text.stopAllActions();
    text.runAction(swell(text, { factor: 1.5 }));
    if (icon.rotation) return;
    const reset = call(() => {
      icon.rotation = 0;
    });
    icon.runAction(sequence(spawn(swell(icon, { factor: 1.2 }), rotateBy(0.4, 360)), reset));
  }

  /** Enlarges icon and amount for a moment, and changes the amount meanwhile. */
  protected growAnimation(): void {
    const { icon, text } = this;
    icon.stopAllActions();
    icon.runAction(swell(icon, { factor: 1.3, seconds: 0.15 }));
    text.stopAllActions();
    const atLargest = () => text.setString(this.getAmount());
    text.runAction(swell(text, { factor: 1.8, seconds: 0.15, atLargest }));
  }

  private getAmount(): number {
    return this.level.game.rewards[this.counter.reward] ?? 0;
  }
}
