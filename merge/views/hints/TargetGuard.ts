import { listenAllTouches, Node } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import type { MergeScene } from '../scene/MergeScene';
import type { MergeAdviceView } from './MergeAdviceView';

/** Seconds for which the player and the map must have been still before the camera moves. */
const REST_SECONDS = 1;

/**
 * Keeps the hand's target within reach: when it leaves the screen or a control covers it, the camera brings it back. The
 * hint for an idle player is only an offer and never moves the map.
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
    const { hintActive, inactiveHintRunning } = merge.advice;
    if (!hintActive || inactiveHintRunning) return;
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
