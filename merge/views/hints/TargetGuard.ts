import { listenAllTouches, Node } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import type { MergeScene } from '../scene/MergeScene';
import type { MergeAdviceView } from './MergeAdviceView';

/** Seconds for which the player and the map must have been still before the camera moves. */
const REST_SECONDS = 1;

/**
 * Keeps the hand's target within reach: when it leaves the screen or a control covers it, the camera brings it back.
 * Units that lean towards each other, as a hint for an idle player, have no hand and never move the map.
 */
export class TargetGuard extends Node {
  private rested = 0;

  constructor(
    private readonly scene: MergeScene,
    private readonly hints: MergeAdviceView,
  ) {
    super();
    const wait = () => {
      this.rested = 0;
    };
    listenAllTouches(this, { onBegan: wait, onMoved: wait, onEnded: wait });
    this.scheduleUpdate();
  }

  override update(seconds: number): void {
    const { merge, map, camera } = this.scene;
    if (!merge.advice.hintActive) return;
    // In a window, the hand points at a button.
    const isBusy = merge.isScrollProcessing() || !!merge.map.dragging || quarvel.windows.isActive();
    this.rested = isBusy ? 0 : this.rested + seconds;
    if (this.rested < REST_SECONDS) return;
    const places = this.hints.listPlaces().map((place) => map.animations.convertToNodeSpace(place));
    if (places.length === 0) return;
    this.rested = 0;
    if (!camera.finder.isClear(places)) camera.showPlaces(places);
  }
}
