import { type Node, Sprite } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import { getLastStage } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import { libraryStyle } from './libraryStyle';

const card = (kind = '') => `@orderswindow#frame#hero_${kind}background`;

/** A hero's portrait. Without a code it shows the placeholder for an undiscovered hero. */
export class HeroIcon extends Sprite {
  private readonly hero: Node;
  private attention?: Node;

  constructor(
    readonly code: string | undefined,
    onTap: (icon: HeroIcon) => void,
  ) {
    super(card());
    this.cascadeColor = true;
    this.hero = new Sprite(`@unitslibrarywindow#frame#icon_${code ?? 'unknown_hero'}`);
    this.addChild(this.hero);
    if (code) this.hero.setAnchorPoint(0.5, 0);
    applyHover(this);
    const tap = () => {
      quarvel.audio.playSound('@main#url#click_effect');
      onTap(this);
    };
    onClick(this, tap, { ignoreOnTouchMoved: true, swallowTouches: false, useInteractiveScale: true });
    getGame().unitsLibrary.on(
      'unitStatusChanged',
      this.createListener(() => this.updateAttention()),
      this,
    );
    this.updateAttention();
    this.onUnSelect();
  }

  onSelect(): void {
    const { hero, unselectedColor } = libraryStyle;
    const isBright = this.isDiscovered();
    this.setSpriteFrame(card('selected_'));
    this.color = 0xffffff;
    this.hero.color = isBright ? 0xffffff : unselectedColor;
    this.hero.opacity = isBright ? 255 : hero.greyOpacity;
    this.place(hero.selectedY);
  }

  onUnSelect(): void {
    const { hero, unselectedColor } = libraryStyle;
    this.setSpriteFrame(card());
    this.color = unselectedColor;
    this.hero.color = 0xffffff;
    this.hero.opacity = hero.opacity;
    this.place(hero.y);
  }

  private isDiscovered(): boolean {
    const { code } = this;
    return !code || getGame().unitsLibrary.isOpened({ code, stage: getLastStage(code) });
  }

  private place(y: number): void {
    this.hero.setPosition(this.width / 2, this.code ? y : this.height / 2);
  }

  private updateAttention(): void {
    const isFresh = !!this.code && getGame().unitsLibrary.hasFresh(this.code);
    if (isFresh === !!this.attention) return;
    this.attention?.removeFromParent();
    this.attention = undefined;
    if (!isFresh) return;
    const { x, y } = libraryStyle.hero.attention;
    this.attention = new Sprite('@mergeui#frame#attention_exclamation');
    this.put(this.attention, { x, y }, 1);
  }
}
