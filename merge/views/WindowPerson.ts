import { type ByMode, backOut, ease, forMode, moveBy, Node, type Placement, removeSelf, sequence } from '../../engine';
import { styleTable } from '../../framework/core/styles/styles';
import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';
import { Spine } from '../../framework/ui/spine/Spine';

export const windowPersonStyle = styleTable('WindowPerson', { width: 600, height: 800 });

export interface PersonPlace extends Placement {
  /** Scale of the skeleton. */
  scale: number;
}

interface Person {
  /** Resource link of the skeleton. Without it nobody appears. */
  json?: string;
  idle: string;
}

/**
 * A character beside a window. It rises from below and sinks when another one replaces it. After the screen is turned
 * it moves to its new place, or hides where there is no room.
 */
export class WindowPerson extends Node {
  private person?: Person;
  private figure?: Spine;

  constructor(private readonly place: ByMode<PersonPlace>) {
    super();
    const { width, height } = windowPersonStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0);
  }

  override onEnter(): void {
    super.onEnter();
    quarvel.eventBus.on('changeSceneSize', () => this.takePlace(), this);
    this.takePlace();
  }

  /** Shows a hero. Heroes without a dialogue skeleton don't appear. */
  changeHero(code: string | undefined, idle: string): void {
    const json = `${code}_json`;
    this.changePerson({ json: bundles.dialogues?.jsons[json] && `@dialogues#json#${json}`, idle });
  }

  changePerson(person: Person): void {
    const { figure: leaving } = this;
    leaving?.runAction(sequence(moveBy(0.2, 0, -leaving.height * leaving.scaleY), removeSelf()));
    this.figure = undefined;
    this.person = person;
    this.come();
  }

  private takePlace(): void {
    const place = forMode(this.place);
    this.setPositionRound(place);
    this.visible = this.isInsideParent();
    this.figure?.setScale(place.scale);
    this.come();
  }

  /** False on a narrow screen, where most of the character would be cut off. */
  private isInsideParent(): boolean {
    const room = 0.3 * this.width;
    return this.x - this.width / 2 >= -room && this.x + this.width / 2 <= this.parent!.width + room;
  }

  private come(): void {
    const { json, idle } = this.person ?? {};
    if (this.figure || !json || !idle || !this.running || !this.visible) return;
    const { scale } = forMode(this.place);
    const figure = new Spine(json);
    const height = figure.height * scale;
    figure.setScale(scale);
    figure.setAnchorPoint(0.5, 0);
    figure.setPosition(this.width / 2, -height);
    figure.setIdle(idle);
    figure.runAction(ease(moveBy(0.4, 0, height), backOut));
    this.addChild(figure, 1);
    this.figure = figure;
  }
}
