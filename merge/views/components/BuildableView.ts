import { call, delay, ease, easeIn, easeOut, Node, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { quarvel } from '../../../framework/quarvel';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { Buildable } from '../../model/components/Buildable';
import type { UnitView } from '../units/UnitView';

const UNFINISHED = 180;

/** Draws a building site: a pale image with an exclamation mark, and an effect when the building is finished. */
export class BuildableView extends Node {
  private checkmark?: Node;

  constructor(
    private readonly build: Buildable,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    parentUnitView.setImageOpacity(UNFINISHED);
    this.showCheckmark();
    build.onCompletion = this.createListener(() => this.animateCompletion());
    build.onHighlight = this.createListener(() => this.highlight());
    build.onUnhighlight = this.createListener(() => this.unhighlight());
    build.onHideDetails = this.createListener(() => this.hideCheckmark());
    build.onShowDetails = this.createListener(() => this.showCheckmark());
  }

  private showCheckmark(done = noop): void {
    if (this.build.isCompleted() || this.checkmark) {
      done();
      return;
    }
    const mark = new Sprite('@buildable#frame#buildable_exclamation');
    this.checkmark = mark;
    mark.setScale(0.3);
    mark.runAction(sequence(ease(scaleTo(0.1, 1), easeOut(2)), call(done)));
    this.addChild(mark);
  }

  private hideCheckmark(done = noop): void {
    const { checkmark } = this;
    this.checkmark = undefined;
    checkmark?.stopAllActions();
    if (checkmark) checkmark.runAction(sequence(ease(scaleTo(0.1, 0.3), easeIn(2)), call(done), removeSelf()));
    else done();
  }

  /** The instant worker is being dragged and could build here. */
  private highlight(): void {
    this.parentUnitView.setImageOpacity(255);
    this.parentUnitView.sprite.color = COLORS.YELLOW.hex;
  }

  private unhighlight(): void {
    this.parentUnitView.setImageOpacity(this.build.isCompleted() ? 255 : UNFINISHED);
    this.parentUnitView.sprite.color = COLORS.WHITE.hex;
  }

  private animateCompletion(): void {
    const view = this.parentUnitView;
    this.hideCheckmark();
    view.setImageOpacity(255);
    if (view.parent && !view.unit.isMultiCell()) {
      // The player may be dragging the unit.
      const place = view.getPosition();
      playOnce(view.parent, '@buildable#json#buildable_below_json', { ...place, zOrder: -1 });
      playOnce(view.parent, '@buildable#json#buildable_above_json', { ...place, zOrder: 1 });
    }
    view.runAction(sequence(delay(0.13), scaleTo(0.5, 1.3), scaleTo(0.4, 1)));
    quarvel.audio.playSound('@buildable#url#build_finish_effect');
  }
}
