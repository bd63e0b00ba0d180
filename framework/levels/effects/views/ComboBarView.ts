import {
  type ByMode,
  backOut,
  call,
  delay,
  ease,
  easeInOut,
  Node,
  type Placement,
  type Point,
  removeSelf,
  rotateTo,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../../engine';
import { noop } from '../../../core/noop';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { flightTargets } from '../../../ui/effects/flightTargets';
import { makeControl } from '../../../ui/effects/makeControl';
import { playOnce } from '../../../ui/spine/playOnce';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { LevelPart } from '../../play/views/LevelScene';
import { Combo } from '../Combo';

const image = (name: string) => `@combo_background#frame#${name}`;
const place = (down: number): Placement => ({ x: { align: 'right', dx: -20 }, y: { align: 'top', dy: -down } });

export const comboBarStyle = styleTable('ComboBarView', {
  size: { width: 308, height: 98 },
  position: [place(124), place(134), place(134)] as ByMode<Placement>,
  scales: [1, 0.9, 1] as ByMode<number>,
  slots: { x: 40, y: 49, distance: 50 },
  goal: { x: 262, y: 50 },
  /** Place, scale and angle from which a won card appears. */
  reward: { x: 262, y: 40, scale: 0.42, rotation: 18 },
  /** Images of the prizes; the last one stands for all further ones. A card skin can replace the first two. */
  goals: [image('combo_goal_0'), image('combo_goal_1'), image('combo_goal')],
  /** Images of the points by the kind of the move that has filled them. */
  progressImages: {} as Record<string, string>,
});

/** Width of a point's image, as a fraction of the point. */
const ICON_FRACTION = 0.75;

/** The combo of card games: a bar with a point for each level, and the prize at its end. */
export class ComboBarView extends Node implements LevelPart {
  private readonly slots: readonly Node[];
  private readonly points: (Node | undefined)[] = [];
  private readonly kinds: Record<number, string> = {};
  private goal?: Node;
  private readonly hiding = makeControl(this, 'comboBar');

  constructor(private readonly combo: Combo) {
    super();
    const { size, slots } = comboBarStyle;
    this.setContentSize2(size);
    this.setAnchorPoint2();
    this.addAt(new Sprite(image('combo_bar')), { x: this.width / 2, y: this.height / 2 });
    this.slots = Array.from({ length: Combo.COMBO_LEVEL_WITH_PRIZE }, (_, index) => {
      const slot = new Sprite(image(index === 0 ? 'combo_slot_first' : 'combo_slot'));
      return this.addAt(slot, { x: slots.x + index * slots.distance, y: slots.y });
    });
    this.showGoal();
    this.showLevel();
    combo.on('changeLevel', (kind) => this.showLevel(kind), this);
    combo.on('updateGoal', () => this.updateGoal(), this);
    combo.on('reward', (card, callback) => this.reward(card, callback), this);
    this.registerTarget(flightTargets, 'comboBar');
    const { LOCATION, SIZE } = tooltipStyle;
    quarvel.tooltipManager.create(this, {
      text: 'messages:StreakTooltip',
      position: LOCATION.below,
      size: SIZE.long,
    });
  }

  place(): void {
    this.setScale2(comboBarStyle.scales);
    this.setPositionRound(comboBarStyle.position);
    this.hiding.settle();
  }

  // ——— Levels ———

  private showLevel(kind?: string): void {
    const { level } = this.combo;
    if (kind) this.kinds[level - 1] = kind;
    for (const [index, slot] of this.slots.entries()) {
      const point = this.points[index];
      if (index >= level && point) {
        point.runAction(sequence(scaleTo(0.1, 0), removeSelf()));
        this.points[index] = undefined;
      } else if (index < level && !point) this.points[index] = this.drawProgressPoint(slot, index);
    }
  }

  private drawProgressPoint(slot: Node, index: number): Node {
    const point = new Sprite(image(index === 0 ? 'combo_point_first' : 'combo_point'));
    const progressImage = comboBarStyle.progressImages[this.kinds[index] ?? ''];
    this.addAt(point, { x: slot.width / 2, y: slot.height / 2 }, slot);
    point.setScale(0);
    point.runAction(scaleTo(0.2, 1));
    if (progressImage) {
      const icon = this.addAt(new Sprite(progressImage), { x: point.width / 2, y: point.height / 2 }, point);
      const scale = (ICON_FRACTION * point.width) / icon.width;
      icon.setScale(scale);
      icon.runAction(sequence(delay(0.2), ease(scaleTo(0.2, 1.4 * scale), backOut), scaleTo(0.1, scale)));
    }
    this.celebrate();
    return point;
  }

  // ——— The prize ———

  private celebrate(): void {
    const { goal } = this;
    if (!goal) return;
    playOnce(goal, '@combo_background#json#combo_light_json', { x: goal.width / 2, y: goal.height / 2 });
    goal.stopAllActions();
    goal.runAction(sequence(scaleTo(0.15, 1.2), scaleTo(0.1, 0.9), scaleTo(0.1, 1.1), scaleTo(0.1, 1)));
  }

  private showGoal(): Node {
    const { goals, goal } = comboBarStyle;
    this.goal?.removeFromParent();
    this.goal = this.addAt(new Sprite(goals[this.combo.currentGoal] ?? goals.at(-1)!), goal);
    return this.goal;
  }

  private updateGoal(): void {
    const goal = this.showGoal();
    goal.setScale(0);
    goal.runAction(sequence(delay(0.2), scaleTo(0.3, 1)));
  }

  /** Turns the prize into the card that the player has won. */
  private reward(card: Node, callback = noop): void {
    const { x, y, scale, rotation } = comboBarStyle.reward;
    if (this.goal) this.goal.visible = false;
    this.addAt(card, { x, y });
    card.setScale(scale);
    card.rotation = rotation;
    const finish = call(() => {
      callback();
      quarvel.audio.playSound('@combo_background#url#collected_effect');
    });
    card.runAction(sequence(spawn(ease(scaleTo(0.3, 1), easeInOut(3)), rotateTo(0.3, 0)), finish));
  }

  private addAt<T extends Node>(node: T, { x, y }: Point, parent: Node = this): T {
    node.setAnchorPoint2();
    node.setPosition(x, y);
    parent.addChild(node);
    return node;
  }
}
