import { FONTS } from '../../../framework/core/styles/FONTS';
import { Prolongation } from '../../../framework/levels/boosters/Prolongation';
import { ProlongationWindow } from '../../../framework/levels/boosters/views/ProlongationWindow';
import type { Level } from '../../../framework/levels/episodes/Level';
import { HelpOffers } from '../../../framework/levels/friends/HelpOffers';
import type { GameBase } from '../../../framework/levels/game/GameBase';
import { LevelScene } from '../../../framework/levels/play/views/LevelScene';
import { quarvel } from '../../../framework/quarvel';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import type { Stones } from '../Stones';
import { FieldView } from './FieldView';
import { HammerView } from './HammerView';

/** Space around the field: the number of moves and the gun stand above it, the hammer below. */
const MARGIN = { side: 30, top: 300, bottom: 170 };

/** The scene of a played level. */
export class StonesScene extends LevelScene {
  static override readonly BUNDLES = (game?: GameBase, level?: Level): readonly string[] => [
    ...LevelScene.BUNDLES(game, level),
    'stones',
    'boosters_before',
  ];

  declare readonly game: Stones;
  private readonly prolongation: Prolongation;

  constructor(game: Stones, level: Level) {
    super(game, level);
    this.prolongation = new Prolongation(game);
    const { scene } = this;
    const field = new FieldView(game);
    const height = scene.height - MARGIN.top - MARGIN.bottom;
    field.setPosition(scene.width / 2, MARGIN.bottom + height / 2);
    fitToBox(field, { width: scene.width - 2 * MARGIN.side, height });
    scene.addChild(field);
    const moves = generateTTFText(String(game.moves), FONTS.WINDOW_TITLE_TEXT);
    moves.setPosition(scene.width / 2, scene.height - 180);
    scene.addChild(moves);
    const hammer = new HammerView(game);
    hammer.setPosition(scene.width / 2, MARGIN.bottom / 2);
    // In the tutorial, the speech bubble needs the space.
    if (!game.levelWithTutorial()) scene.addChild(hammer);
    game.onMovesUsedUp = this.createListener(() => this.offerMoves());
    game.onChangeMoves = this.createListener(() => moves.setString(String(game.moves)));
  }

  protected override displayIntro(done: () => void): void {
    super.displayIntro(() => {
      done();
      HelpOffers.showIfCanMoves((amount) => this.game.addMoves(amount));
    });
  }

  private offerMoves(): void {
    const { metha } = quarvel;
    const action = metha.showWindow(ProlongationWindow, this.prolongation, () => this.game.lose());
    metha.displayWhenFreeFocus({ focus: 'Prolongation', control: 'MenuBarGoldItem', action });
  }
}
