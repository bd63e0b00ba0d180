import { noop } from '../core/noop';
import { TempGoods } from '../data/TempGoods';
import { quarvel } from '../quarvel';
import { MenuBarItem, type MenuBarItemConfig } from './MenuBarItem';

/** The part of the energy lottery that the counter uses. */
interface EnergyLottery {
  onLotteryStatusChanged: () => void;
  isReady(): boolean;
}

/** The energy counter: amount, maximum, and the time until the next unit. */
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

  /** The clock takes the badge's place. */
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
    // `Lives` reports the next unit itself.
    else this.setTimer(lives.isFull() ? 0 : lives.calcTimeLeft(), noop);
  }

  private updateAttention(): void {
    this.setAttention(this.findLottery()?.isReady() ?? false);
  }

  private endUnlimited(): void {
    const { environment, metha, tempGoods } = quarvel;
    const isFree = environment.isMainScene() || environment.isDailyCupScene();
    if (isFree && !metha.isFocused()) tempGoods.displayPromotionOnFinish();
    this.updateAll();
  }
}
