import { type ByMode, delay, forMode, Node, Sprite, sequence } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { playSound } from '../../../ui/effects/playSound';
import { applyHover, onClick } from '../../../ui/pointer';
import type { PointerTarget } from '../../../ui/pointer/PointerTarget';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import { Spine } from '../../../ui/spine/Spine';
import type { LevelPart } from '../../play/views/LevelScene';
import { LevelGun } from '../LevelGun';
import { GunAmountView } from './GunAmountView';
import { GunHoverAnimation } from './GunHoverAnimation';
import { GunPriceView } from './GunPriceView';
import { gunStyle } from './gunStyle';

const Z_ORDER = 19;

/** The gun beside the field, with the number of shots or their price. Its images are in the bundle "boosters". */
export class GunView extends Node implements PointerTarget, LevelPart {
  declare applyInteractiveScale?: () => void;
  /** Node at which flying hints start. */
  readonly flyHintStart?: Node;
  private readonly glow = new GunHoverAnimation(gunStyle.hoverAnimation);
  private readonly spine = new Spine(gunStyle.spine);
  private readonly price: GunPriceView;
  private readonly amount: GunAmountView;

  constructor(private readonly gun: LevelGun) {
    super();
    this.zOrder = Z_ORDER;
    this.setContentSize2(gunStyle.size);
    this.setAnchorPoint2();
    this.price = new GunPriceView(gun);
    this.amount = new GunAmountView(gun);
    const { background, flyHintStartPos } = gunStyle;
    for (const node of [...(background ? [new Sprite(background)] : []), this.spine]) this.put(node);
    for (const node of [this.price, this.amount]) this.addChild(node);
    if (flyHintStartPos) {
      this.flyHintStart = new Node();
      this.flyHintStart.setPosition(flyHintStartPos.x, flyHintStartPos.y);
      this.addChild(this.flyHintStart);
    }
    this.visible = false;
    this.addGlow();
    onClick(this, () => gun.onClick());
    gun.resetState();
    gun.onShowUpListener = this.createListener(() => this.showUp());
    gun.onShowForceListener = this.createListener((next) => this.showForce(next));
    gun.onAnimateListener = this.createListener((name) => console.log('Animating gun for: ', name));
    gun.onAttackListener = this.createListener(() => this.attack());
    gun.onShowListener = this.createListener(() => this.show());
    gun.onHideListener = this.createListener(() => this.hide());
    // No intro will show the gun.
    if (quarvel.flags.introDisabled && quarvel.config.type !== 'match3') {
      this.spine.setIdle('idle');
      this.show();
    }
  }

  private addGlow(): void {
    const { glow } = this;
    const { x, y } = gunStyle.hoverOffset;
    this.put(glow, { x, y }, -1);
    applyHover(this);
  }

  readonly onMouseOver = (): void => {
    if (this.gun.isHidden()) return;
    this.applyInteractiveScale?.();
    this.glow.on();
  };

  readonly onMouseOut = (): void => {
    if (this.gun.isHidden()) return;
    this.applyInteractiveScale?.();
    this.glow.off();
  };

  place(): void {
    this.baseScale = forMode(gunStyle.scale);
    this.applyInteractiveScale?.();
    this.setPositionRound(gunStyle.position);
    if (gunStyle.useSceneDelta) this.y -= getSceneOffsetY();
    this.spine.setScale(forMode(gunStyle.spineScale));
    this.spine.setPositionRound(forMode(gunStyle.spinePosition));
    this.price.setPositionRound(forMode(gunStyle.price));
    this.amount.setPositionRound(forMode(gunStyle.amount));
  }

  private showUp(): void {
    this.visible = true;
    this.price.showUp();
    this.amount.showUp();
    this.spine.setAnimationAndIdleAfter('start', 'idle');
    this.runAction(sequence(delay(gunStyle.sound.delay), playSound('@boosters#url#gun_show_up_effect')));
  }

  private show(): void {
    this.visible = true;
    if (this.gun.state !== LevelGun.STATE_BOMBING) this.showBadges();
  }

  private hide(): void {
    this.price.hide();
    this.amount.hide();
    this.visible = false;
  }

  private attack(): void {
    const { spine, price, amount, gun } = this;
    const { actionPosition, attack, sinksAfterShot } = gunStyle;
    const place = spine.getPosition();
    quarvel.audio.playSound(attack.sound);
    price.hide();
    amount.spend();
    if (actionPosition) spine.setPosition(actionPosition.x, actionPosition.y);
    spine.setAnimation(0, forMode(attack.animation ?? chooseAttack()));
    spine.setCompleteListenerOnce(() => {
      spine.setPosition(place.x, place.y - (sinksAfterShot ? this.height : 0));
      spine.setAnimation(0, 'idle', true);
      gun.onAttackFinished();
      this.showBadges();
    });
  }

  private showBadges(): void {
    this.price.show();
    this.amount.show();
  }

  private showForce(next: () => void): void {
    const { forces } = quarvel;
    this.price.visible = false;
    this.amount.visible = false;
    forces.createStep(LevelGun.FORCE, () => forces.create(this, LevelGun.FORCE))(next);
  }
}

const chooseAttack = (): ByMode<string> =>
  quarvel.config.type === 'board' ? ['bombing_mobile', 'bombing', 'bombing'] : 'bombing';
