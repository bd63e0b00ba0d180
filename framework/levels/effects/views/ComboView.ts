import { director, fadeTo, Node, repeatForever, sequence } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { SceneContent } from '../../../ui/scene/SceneContent';
import { Spine } from '../../../ui/spine/Spine';
import type { LevelPart } from '../../play/views/LevelScene';
import { Combo } from '../Combo';
import { ComboBarView } from './ComboBarView';

/** Shows the game's combo: as a glowing border around the screen, or as a bar in card games. */
export class ComboView extends Node implements LevelPart {
  private readonly border = new Spine('@combo_background#json#border_json');
  private readonly particles = new Spine('@combo_background#json#particles_json');

  /** Creates the view that suits the game. */
  static create(scene: SceneContent, combo: Combo): LevelPart {
    combo.on('runLater', (seconds, callback) => scene.runAfter(seconds, callback), scene);
    return quarvel.config.type === 'solitaire' ? new ComboBarView(combo) : new ComboView(combo);
  }

  constructor(private readonly combo: Combo) {
    super();
    this.setAnchorPoint2();
    for (const node of [this.border, this.particles]) this.addChild(node);
    combo.on('changeLevel', () => this.showLevel(), this);
    combo.on('runAlarm', () => this.runAlarm(), this);
    combo.on('stopAlarm', () => this.stopAlarm(), this);
  }

  override onEnter(): void {
    super.onEnter();
    this.showLevel();
  }

  /** Stretches the border over the whole screen. */
  place(): void {
    const { border, particles, parent } = this;
    const scale = (parent as SceneContent).resizeScale;
    this.setContentSize(director.size.width / scale, director.size.height / scale);
    this.setPosition(parent!.width / 2, parent!.height / 2);
    border.setScale(this.width / border.width, this.height / border.height);
    for (const node of [border, particles]) node.setPosition(this.width / 2, this.height / 2);
  }

  private showLevel(): void {
    const { level } = this.combo;
    const name = `c${Math.min(level, Combo.COMBO_LEVEL_WITH_PRIZE) - 1}`;
    for (const node of [this.border, this.particles]) {
      if (level > 1) node.setAnimationAndIdleAfter(name, `${name}_idle`);
      else node.visible = false;
    }
  }

  private runAlarm(): void {
    this.border.stopAllActions();
    this.border.runAction(repeatForever(sequence(fadeTo(0.5, 170), fadeTo(0.5, 255))));
  }

  private stopAlarm(): void {
    this.border.stopAllActions();
    this.border.runAction(fadeTo(0.3, 255));
  }
}
