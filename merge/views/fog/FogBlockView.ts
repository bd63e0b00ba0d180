import { delay, Node, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import { quarvel } from '../../../framework/quarvel';
import { onClick } from '../../../framework/ui/pointer';
import { Game, getGame } from '../../model/Game';
import { FogBlock } from '../../progression/fog/FogBlock';
import { InfoView } from '../units/InfoView';
import { FogBlockers } from './FogBlockers';
import { fogBlockStyle } from './fogStyles';
import { OpenFogButton } from './OpenFogButton';
import { WandProgress } from './WandProgress';

/** Longest time between the two taps that open a fog block in debug mode, in milliseconds. */
const DOUBLE_TAP = 200;

/** A full progress bar stays for this time, invisible: it is still the target of flying soldiers. */
const LANDING_SECONDS = 2;

/**
 * The signs over a block of fogged land. Depending on the block's state these are its unmet conditions, the number of
 * collected soldiers, or the button that starts the battle.
 */
export class FogBlockView extends Node {
  private blocker?: Node;
  private opener?: WandProgress;
  private openerWindow?: Node;
  private lastClick = 0;

  constructor(private readonly fogBlock: FogBlock) {
    super();
    fogBlock.onGetView = this.createListener(() => this);
    fogBlock.onOpen = this.createListener(() => this.onOpen());
    fogBlock.onUpdateState = this.createListener((state) => this.onUpdateState(state));
    fogBlock.onUpdateConditions = this.createListener((state) => this.addBlocker(state, true));
    fogBlock.onWandsChanged = this.createListener(() => this.onWandsChanged());
    fogBlock.getProgressTarget = this.createListener(() => this.opener);
    this.onUpdateState(fogBlock.state, true);
  }

  /** `silent` skips the animations, when the scene starts. */
  onUpdateState(state: number, silent = false): void {
    this.addBlocker(state, silent);
    this.addOpener(state, silent);
    this.addOpenerWindow(state, silent);
  }

  /** True when the battle for this block has just been won, and the block is about to open. */
  isAlmostOpened(): boolean {
    const { head } = this.fogBlock;
    const { currentMiniGame } = Game;
    return !!currentMiniGame?.fog && currentMiniGame.x === head?.x && currentMiniGame.y === head?.y;
  }

  // ——— Signs ———

  private addBlocker(state: number, silent: boolean): void {
    const isShown = state === FogBlock.NOTREADY;
    if (this.blocker && isShown) this.blocker.removeFromParent();
    else hide(this.blocker);
    this.blocker = undefined;
    if (!isShown) return;
    const { fogBlock } = this;
    this.blocker = new FogBlockers(fogBlock.listNotFinishedConditions(), (condition) => {
      quarvel.audio.playSound('@main#url#click_effect');
      InfoView.CloseByTap();
      fogBlock.displayCondition(condition);
      if (quarvel.config.debugMode) this.onDeveloperTap();
    });
    this.show(this.blocker, fogBlockStyle.blocker.y, silent);
  }

  private addOpener(state: number, silent: boolean): void {
    if (state !== FogBlock.CANTOPEN || this.fogBlock.isMoney()) {
      hide(this.opener, LANDING_SECONDS);
      this.opener = undefined;
    } else if (!this.opener) {
      this.opener = new WandProgress(this.fogBlock.getOpenPrice());
      this.onWandsChanged();
      this.show(this.opener, fogBlockStyle.opener.y, silent);
    }
  }

  private addOpenerWindow(state: number, silent: boolean): void {
    if (state !== FogBlock.CANOPEN || this.fogBlock.isMoney()) {
      hide(this.openerWindow);
      this.openerWindow = undefined;
    } else if (!this.openerWindow) {
      this.openerWindow = new Sprite('@mergeui#frame#for_opener_window_bg');
      const button = new OpenFogButton(this.fogBlock.getOpenPrice(), {
        disabled: this.isAlmostOpened(),
        onClicked: () => this.fogBlock.open(),
      });
      button.setPosition(this.openerWindow.width / 2, fogBlockStyle.openerWindow.button.y);
      this.openerWindow.addChild(button);
      // The button alone is small, and players tap the flag above it.
      onClick(this.openerWindow, () => button.action());
      this.promptOpening(button);
      this.show(this.openerWindow, fogBlockStyle.openerWindow.y, silent);
    }
  }

  /** Points once at the button of land that can be conquered, unless a tutorial does so already. */
  private promptOpening(button: Node): void {
    const { fogs, tutorial } = getGame();
    const isNext = fogs.findAvailableFogBlock() === this.fogBlock;
    if (!isNext || tutorial.isActive() || this.isAlmostOpened()) return;
    const finger = new FingerView(0.8);
    finger.setPosition(button.width / 2, button.height / 2);
    button.addChild(finger);
    finger.standardLoop({ delayOnBegin: true, runOnce: true });
  }

  private show(sign: Node, y: number, silent: boolean): void {
    sign.setPosition(0, y);
    this.addChild(sign);
    if (silent) return;
    sign.setScale(0);
    sign.runAction(scaleTo(0.3, 1));
  }

  // ——— Reactions to the model ———

  private onWandsChanged(): void {
    this.opener?.setWands(getGame().wands);
  }

  private onDeveloperTap(): void {
    const { fogBlock } = this;
    const isSecond = Date.now() - this.lastClick < DOUBLE_TAP;
    this.lastClick = Date.now();
    if (!isSecond) return;
    getGame().addWands(fogBlock.getOpenPrice());
    fogBlock.open();
  }

  private onOpen(): void {
    this.fogBlock.clear();
    for (const sign of [this.blocker, this.opener, this.openerWindow]) hide(sign);
    this.runAction(sequence(delay(0.3), removeSelf()));
  }
}

/** Shrinks a sign, and removes it `wait` seconds later. */
function hide(sign?: Node, wait = 0): void {
  sign?.stopAllActions();
  sign?.runAction(sequence(scaleTo(0.2, 0), delay(wait), removeSelf()));
}
