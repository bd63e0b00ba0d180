import { forMode } from '../../../engine';
import { Prolongation } from '../../../framework/levels/boosters/Prolongation';
import { ProlongationWindow } from '../../../framework/levels/boosters/views/ProlongationWindow';
import type { Level } from '../../../framework/levels/episodes/Level';
import { HelpOffers } from '../../../framework/levels/friends/HelpOffers';
import type { GameBase } from '../../../framework/levels/game/GameBase';
import { LevelScene } from '../../../framework/levels/play/views/LevelScene';
import { quarvel } from '../../../framework/quarvel';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { levelLayout } from '../levelLayout';
import type { Stones } from '../Stones';
import { FieldView } from './FieldView';
import { HammerView } from './HammerView';
import { MovesView } from './MovesView';

/** The scene of a played level. */
export class StonesScene extends LevelScene {
  static override readonly BUNDLES = (game?: GameBase, level?: Level): readonly string[] => [
    ...LevelScene.BUNDLES(game, level),
    'stones',
    'boosters_before',
  ];

  declare readonly game: Stones;
  private readonly prolongation: Prolongation;
  readonly field: FieldView;
  private readonly moves: MovesView;
  private readonly hammer: HammerView;

  constructor(game: Stones, level: Level) {
    super(game, level);
    this.prolongation = new Prolongation(game);
    this.field = new FieldView(game);
    this.moves = new MovesView(game);
    this.hammer = new HammerView(game);
    // In the tutorial, the speech bubble needs the space.
    this.hammer.visible = !game.levelWithTutorial();
    for (const part of [this.field, this.moves, this.hammer]) this.scene.addChild(part);
    this.placeParts();
    game.onMovesUsedUp = this.createListener(() => this.offerMoves());
    game.onChangeMoves = this.createListener(() => this.moves.count());
  }

  protected override placeParts(): void {
    super.placeParts();
    const { scene, field, moves, hammer, game } = this;
    const { margins, bubble, maxScale, controlScale } = levelLayout;
    const { side, top, ...margin } = forMode(margins);
    const bottom = game.levelWithTutorial() ? forMode(bubble) : margin.bottom;
    const height = scene.height - top - bottom;
    fitToBox(field, { width: scene.width - 2 * side, height, maxScale });
    field.setPosition(scene.width / 2, bottom + height / 2);
    moves.setScale2(controlScale);
    hammer.baseScale = forMode(controlScale);
    hammer.applyInteractiveScale();
    moves.setPositionRound(levelLayout.moves);
    hammer.setPositionRound(levelLayout.hammer);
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
