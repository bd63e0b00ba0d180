import { FONTS } from '../../../framework/core/styles/FONTS';
import type { Level } from '../../../framework/levels/episodes/Level';
import { LevelScene } from '../../../framework/levels/play/views/LevelScene';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { Stones } from '../Stones';
import { FieldView } from './FieldView';

/** The scene of a played level. */
export class StonesScene extends LevelScene {
  static override readonly BUNDLES = (): readonly string[] => [...LevelScene.BUNDLES(), 'stones', 'game_background'];

  constructor(game: Stones, level: Level) {
    super(game, level);
    const { scene } = this;
    const field = new FieldView(game);
    field.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(field);
    const moves = generateTTFText(String(game.moves), FONTS.WINDOW_TITLE_TEXT);
    moves.setPosition(scene.width / 2, scene.height - 180);
    scene.addChild(moves);
    game.onChangeMoves = this.createListener(() => moves.setString(String(game.moves)));
  }
}
