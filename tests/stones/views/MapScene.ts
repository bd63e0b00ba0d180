import { Episode } from '../../../framework/levels/episodes/Episode';
import { levels } from '../../../framework/levelsNamespace';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import type { BackgroundStyle } from '../../../framework/ui/scene/sceneStyle';

/** The scene between the levels. */
export class MapScene extends FixedWidthScene {
  static override readonly BUNDLES: readonly string[] = ['main', 'mission_icons', 'game_background'];

  constructor() {
    super('main');
    const { scene } = this;
    const { episode, level } = levels.user;
    const play = new Button({
      text: String(episode * 15 + level + 1),
      button_images: Button.Images.button_green,
      width: 300,
      onClicked: () => new Episode(episode).getLevel(level).onPressed(),
    });
    play.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(play);
    quarvel.environment.levelNo = level;
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { background: '@game_background#url#background' };
  }
}
