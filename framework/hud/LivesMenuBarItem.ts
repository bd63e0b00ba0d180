import { Environment } from '../core/Environment';
import { noop } from '../core/noop';
import { TempGoods } from '../data/TempGoods';
import { quarvel } from '../quarvel';
import { MenuBarItem, type MenuBarItemConfig } from './MenuBarItem';

/** Gives away energy now and then. */
interface EnergyLottery {
  onLotteryStatusChanged: () => void;
  isReady(): boolean;
}

/** The player's energy: how much of how much, and when the next unit comes. */
export class LivesMenuBarItem extends MenuBarItem {
  constructor(
    config: MenuBarItemConfig,
    private readonly findLottery: () => EnergyLottery | undefined = noop as () => undefined,
  ) {
    super(config);
  }

  getTotal(): number {
    return quarvel.lives.maxAmount;
  }

  isUnlimited(): boolean {
    return quarvel.tempGoods.checkGoodBuyed(TempGoods.UNLIMITED_LIVES);
  }

  override getButton(): 'plus' | 'help' | undefined {
    return this.isUnlimited() ? undefined : super.getButton();
  }

  /** Its place is taken while the clock hangs there. */
  override hasLottery(): boolean {
    return !this.timer && super.hasLottery();
  }

  protected override listen(): void {
    const { lives } = quarvel;
    const update = () => this.updateAll();
    lives.onChangeAmountListeners.livesview = update;
    lives.onStartRegenerateListener = update;
    lives.onBuyUnlimitedLivesListener = update;
    lives.onShowIconForceListener = (force) => this.onShowForce(force);
    const lottery = this.findLottery();
    if (lottery) lottery.onLotteryStatusChanged = () => this.updateAttention();
    this.updateAll();
  }

  private updateAll(): void {
    this.changeText();
    this.updateTimer();
    this.onChangeExtras();
    this.updateAttention();
  }

  private updateTimer(): void {
    const { lives, tempGoods } = quarvel;
    if (this.isUnlimited()) this.setTimer(tempGoods.goodLeftTime(TempGoods.UNLIMITED_LIVES), () => this.endUnlimited());
    // The energy itself tells when the next unit has come.
    else this.setTimer(lives.isFull() ? 0 : lives.calcTimeLeft(), noop);
  }

  private updateAttention(): void {
    this.setAttention(this.findLottery()?.isReady() ?? false);
  }

  private endUnlimited(): void {
    const { environment, metha, tempGoods } = quarvel;
    const isFree = environment.isMainScene() || environment.isScene(Environment.SCENE_DAILY_CUP);
    if (isFree && !metha.isFocused()) tempGoods.displayPromotionOnFinish();
    this.updateAll();
  }
}
