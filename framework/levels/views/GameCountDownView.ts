import { type Node, removeSelf, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { MenuBarItemView } from '../../hud/views/MenuBarItemView';
import type { HideHandler } from '../../ui/effects/HideHandler';
import { Spine } from '../../ui/spine/Spine';
import { CountDownView } from '../../ui/widgets/CountDownView';
import type { GameCountDownItem } from '../game/GameCountDownItem';

/** A counter that shows a time instead of an amount. */
export class GameCountDownView extends MenuBarItemView {
  declare readonly item: GameCountDownItem;

  constructor(item: GameCountDownItem) {
    super(item);
    item.onRemove = this.createListener(() => this.disappear());
    item.onSetAnimationListener = this.createListener((name) => {
      if (this.icon instanceof Spine) this.icon.setAnimation(0, name);
    });
  }

  protected override createText(): Node {
    return new CountDownView(this.item.find()!.countDown, { font: FONTS.MENUBAR_TEXT!, showHours: false });
  }

  private disappear(): void {
    (this.hideHandler as HideHandler | undefined)?.pauseHideHandler();
    this.runAction(sequence(scaleTo(0.3, 0), removeSelf()));
  }
}
