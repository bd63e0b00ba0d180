import { EventEmitter } from '../../core/EventEmitter';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { Episode } from '../episodes/Episode';
import type { Level } from '../episodes/Level';

export interface PlayButtonEvents {
  /** The button shows another level. */
  update: [];
  animatePassLevel: [];
}

/**
 * The level that the big button of the main scene starts. After a victory the button shows the old level until its
 * animation runs.
 */
export class PlayButton extends EventEmitter<PlayButtonEvents> {
  currentLevel?: Level;
  previousLevel?: Level;
  /** True from a victory until the button's animation starts. */
  passedLevel = false;
  private incLevelDisabled = false;

  constructor() {
    super();
    quarvel.user.on('incLevel', () => this.onIncLevel());
    levels.episodes.onResetListener = () => this.update();
    this.update();
  }

  static IsAvailable(): boolean {
    return quarvel.metha.getType() !== Metha.NONE;
  }

  update(): void {
    const { episodeNo, levelNo } = quarvel.user.getCurrentLevel();
    const { currentLevel } = this;
    if (currentLevel?.episodeNo === episodeNo && currentLevel.levelNo === levelNo) return;
    this.previousLevel = currentLevel;
    this.currentLevel = new Episode(episodeNo, levelNo).getLevel(levelNo);
    this.trigger('update');
  }

  private onIncLevel(): void {
    if (this.incLevelDisabled) return;
    this.passedLevel = true;
    this.update();
  }

  /** While disabled, a change of the player's level doesn't count as a victory. */
  disableIncLevel(): void {
    this.incLevelDisabled = true;
  }

  enableIncLevel(): void {
    this.incLevelDisabled = false;
  }

  /** Returns the displayed level number: after a victory the old one, until the animation has run. */
  getLevelNo(): number {
    return quarvel.user.getVirtualDisplayLevel() - (this.passedLevel ? 1 : 0);
  }

  getDisplayedLevel(): Level | undefined {
    return (this.passedLevel && this.previousLevel) || this.currentLevel;
  }

  onClick(): void {
    const { forces, metha } = quarvel;
    forces.closeRunningForce();
    metha.display({ focus: 'PlayButton_scene', action: (next) => metha.wantsToPlay(next) });
  }

  animatePassLevel(): void {
    this.passedLevel = false;
    this.trigger('animatePassLevel');
  }
}
