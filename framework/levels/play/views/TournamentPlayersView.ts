import { type ByMode, ease, easeInOut, forMode, moveBy, Node, type Point } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { accumulate } from '../../../core/time/accumulate';
import { whenShow } from '../../../core/whenShow';
import { levels } from '../../../levelsNamespace';
import type { Competition } from '../../../missions/competition/Competition';
import { makeControl } from '../../../ui/effects/makeControl';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import type { LevelPart } from './LevelScene';
import { TournamentPlayerView } from './TournamentPlayerView';

export const tournamentPlayersStyle = styleTable('TournamentPlayersView', {
  position: { x: 92, y: 620 } as ByMode<Point>,
  scale: 1 as ByMode<number>,
  margin: 10,
  /** Offset of the cards from the middle. */
  content: { x: 0, y: 0 },
  /** With `rotate90`, the image lies on its side. */
  bg: { rotate90: false, image: '@tournament#frame#tournament_bg_png', padding: { x: 15, y: 20 } },
});

const REORDER_DELAY_MS = 10;
/** Fraction of the scene's width. */
const STEP_ASIDE = 0.0125;

/** The players of a tournament that takes place within a level, the leader at the top. */
export class TournamentPlayersView extends Node implements LevelPart {
  private readonly cards: readonly TournamentPlayerView[];
  /** Positions in the column, from the bottom. */
  private readonly slots: readonly Point[];
  private readonly hiding = makeControl(this, 'tournamentPlayersView');

  constructor(private readonly competition: Competition) {
    super();
    this.zOrder = 1;
    competition.calcPlace();
    this.cards = competition.getResults().map((player) => new TournamentPlayerView(player, competition));
    const column = new Layout(this.cards, { direction: VERTICAL, margin: tournamentPlayersStyle.margin });
    this.slots = this.cards.map((card) => card.getPosition());
    this.setContentSize2(column.width, column.height);
    this.setAnchorPoint2();
    const { content } = tournamentPlayersStyle;
    column.setPosition(this.width / 2 + content.x, this.height / 2 + content.y);
    this.addBackground();
    this.addChild(column);
    const reorder = accumulate(REORDER_DELAY_MS, () => this.onChangeResults());
    competition.onChangeResultsListeners.tournamentPlayers = this.createListener(whenShow(reorder));
    this.onChangeResults();
    const { currentGame } = levels;
    if (currentGame)
      currentGame.afterOnChangeOutcomeListeners.tournamentPlayerViews = this.createListener(() => this.stepAside());
  }

  /** Returns the width that the column covers at the left edge of the screen. */
  getCoveredWidth(): number {
    const { position, scale, bg } = tournamentPlayersStyle;
    return forMode(position).x + (this.width / 2 + bg.padding.x) * forMode(scale);
  }

  place(): void {
    this.setScale2(tournamentPlayersStyle.scale);
    this.setPositionRound(tournamentPlayersStyle.position);
    this.hiding.settle();
  }

  /** Shows beside the player's card what they have just gained. */
  animateResults(delta: number): void {
    this.cards.find(({ player }) => player.player)?.animateResult(delta);
  }

  /** Makes space for the result of the level. */
  private stepAside(): void {
    this.runAction(ease(moveBy(1, -STEP_ASIDE * getSceneSize().width, 0), easeInOut(1.5)));
  }

  /** Moves the cards to their places. */
  private onChangeResults(): void {
    this.competition.calcPlace();
    const order = [...this.competition.getResults()].reverse();
    for (const card of this.cards) {
      const slot = order.indexOf(card.player);
      card.zOrder = slot + 1;
      card.animateReorder(this.slots[slot]!);
    }
  }

  /** Reaches from beyond the left edge to a little beyond the cards. */
  private addBackground(): void {
    const { image, padding, rotate90 } = tournamentPlayersStyle.bg;
    const background = createScale9Sprite(image);
    const [width, height] = [1.3 * (this.width + padding.x), this.height + 2 * padding.y];
    if (rotate90) background.setContentSize(height, width);
    else background.setContentSize(width, height);
    background.rotation = rotate90 ? 90 : 0;
    background.setPosition(this.width + padding.x - width / 2, this.height / 2);
    this.addChild(background);
  }
}
