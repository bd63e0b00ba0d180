import type { Touch } from '../../../../engine';
import { Dialogue } from '../../../flow/dialogues/Dialogue';
import { DialogueView } from '../../../flow/dialogues/DialogueView';
import { quarvel } from '../../../quarvel';
import { FilmEffect } from '../../../ui/scene/FilmEffect';
import type { StoryDialogue as Story } from '../plotStyles';

const ZOOM = { scale: 1.2, seconds: 1, outSeconds: 0.4 };

/** A dialogue of the story on the running scene: the camera comes close, and moves back when the dialogue is over. */
export class StoryDialogue extends DialogueView {
  private readonly talk: Dialogue;

  constructor({ dialogue, bundles = [] }: Story) {
    const talk = new Dialogue(dialogue, { autoClose: true, showUp: true, parentScene: true, bundles });
    super(talk, { overlay: true });
    this.talk = talk;
  }

  override open(): void {
    super.open();
    // Above the bars of the film effect.
    this.zOrder = FilmEffect.Z_ORDER + 1;
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded();
    const scene = quarvel.scenes.runningScene()!;
    scene.createFilmEffect({
      scale: ZOOM.scale,
      scaleTimeout: ZOOM.seconds,
      moveBy: { y: (ZOOM.scale - 1) * scene.scene.height },
      onComplete: this.createListener(() => this.talk.run()),
    });
  }

  /** A tap during the zoom would start the dialogue twice. */
  protected override onTouchStart(touch: Touch): boolean {
    return this.talk.stage < 0 || super.onTouchStart(touch);
  }

  override closeAnimation(done: () => void): void {
    quarvel.scenes.runningScene()!.removeFilmEffect({
      scaleTimeout: ZOOM.outSeconds,
      scaleLayerSameTime: true,
      layerSlide: true,
      onComplete: done,
    });
  }
}
