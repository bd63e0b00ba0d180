import type { Point } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { bundles } from '../../../resources/bundles';
import type { BackgroundStyle } from '../../../ui/scene/sceneStyle';
import { Spine } from '../../../ui/spine/Spine';
import { PlayButtonView } from '../../map/views/PlayButtonView';
import { MainScene } from '../../views/MainScene';

export const methaSimpleMainSceneStyle = styleTable('MethaSimpleMainScene', {
  /** Animation files of the characters, and their distance from the middle of the scene. */
  persons: [] as (Point & { json: string })[],
});

/** The main scene of games without a map: characters, and the button that starts the next level. */
export class MethaSimpleMainScene extends MainScene {
  constructor() {
    super();
    const { scene } = this;
    for (const { json, x, y } of methaSimpleMainSceneStyle.persons) {
      const person = new Spine(json);
      person.setIdle('animation');
      scene.put(person, { x, y });
    }
    const play = new PlayButtonView({ content: scene });
    scene.addChild(play);
    play.addFingerTip();
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return { background: bundles.metha_simple_main?.urls.background as string | undefined };
  }
}
