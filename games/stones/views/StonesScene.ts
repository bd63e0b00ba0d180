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
import { Stones } from '../Stones';
import { BoosterView } from './BoosterView';
import { FieldView } from './FieldView';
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
  private readonly boosters: readonly BoosterView[];

  constructor(game: Stones, level: Level) {
    super(game, level);
    this.prolongation = new Prolongation(game);
    this.field = new FieldView(game);
    this.moves = new MovesView(game);
    // In the tutorial, the speech bubble needs the space.
    this.boosters = game.levelWithTutorial() ? [] : Stones.BOOSTERS.map((_, id) => new BoosterView(game, id));
    for (const part of [this.field, this.moves, ...this.boosters]) this.scene.addChild(part);
    this.placeParts();
    game.onMovesUsedUp = this.createListener(() => ProlongationWindow.offer(this.prolongation, () => game.lose()));
    game.onChangeBoosters = this.createListener(() => {
      for (const booster of this.boosters) booster.refresh();
    });
    quarvel.boostersCounter.onChangeListener = game.onChangeBoosters;
    game.onChangeMoves = this.createListener(() => this.moves.count());
  }

  protected override placeParts(): void {
    super.placeParts();
    const { scene, field, moves, boosters, game } = this;
    const { margins, bubble, maxScale, movesScale, boosterScale, placeBooster } = levelLayout;
    const { side, top, ...margin } = forMode(margins);
    const bottom = game.levelWithTutorial() ? forMode(bubble) : margin.bottom;
    const height = scene.height - top - bottom;
    const left = Math.max(side, this.getCoveredWidth());
    const width = scene.width - left - side;
    fitToBox(field, { width, height, maxScale });
    field.setPosition(left + width / 2, bottom + height / 2);
    moves.setScale2(movesScale);
    moves.setPositionRound(levelLayout.moves);
    for (const [index, booster] of boosters.entries()) {
      booster.baseScale = forMode(boosterScale);
      booster.applyInteractiveScale();
      booster.setPositionRound(placeBooster(index));
    }
  }

  protected override displayIntro(done: () => void): void {
    super.displayIntro(() => {
      done();
      HelpOffers.showIfCanMoves((amount) => this.game.addMoves(amount));
    });
  }
}
