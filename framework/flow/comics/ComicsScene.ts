import { Node } from '../../../engine';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import type { FilmOptions } from '../../ui/scene/FilmEffect';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import type { BackgroundStyle } from '../../ui/scene/sceneStyle';
import { Spine } from '../../ui/spine/Spine';
import { Dialogue } from '../dialogues/Dialogue';
import { DialogueView } from '../dialogues/DialogueView';
import { dialogueViewStyle } from '../dialogues/dialogueStyle';
import type { Comics } from './Comics';
import { ComicsPlayer } from './ComicsPlayer';

export const comicsSceneStyle = styleTable('ComicsScene', {
  /** Overrides of the dialogue's style. */
  dialogue: { offsetY: 150 },
  film: { scale: 1, silent: true, noControls: true } as FilmOptions,
});

/** Plays a comics: an animation between the bars of a film, while the persons talk. */
export class ComicsScene extends FixedWidthScene {
  /** Keeps the animation's size on the screen when the content is scaled down. */
  private readonly image = new Node();

  /** @param onEnd Called when the dialogue has closed. */
  constructor(
    private readonly comics: Comics,
    onEnd: () => void,
  ) {
    super('comics');
    const { json, stages, dialogue } = comics;
    const { scene, image } = this;
    const figure = new Spine(json);
    image.addChild(figure);
    image.setPositionRound(scene.width / 2, scene.height / 2);
    scene.addChild(image);
    const player = new ComicsPlayer(stages, figure);
    const talk = new Dialogue(dialogue, { autoClose: true });
    talk.on('changedStage', () => player.onChangeStage(), this);
    talk.on('afterClose', onEnd, this);
    this.runAfter(0, () => this.begin(talk));
  }

  private begin(talk: Dialogue): void {
    const { film, dialogue } = comicsSceneStyle;
    this.createFilmEffect(film);
    const styles = overrideStyles(dialogueViewStyle, dialogue, { copy: true });
    quarvel.windows.open(DialogueView, talk, { overlay: true, shadow: false, styles });
    talk.run();
  }

  protected override getBackgroundStyles(): BackgroundStyle | false {
    const { background } = this.comics;
    return background ? { background } : false;
  }

  /** Ignores the back button: players can't leave a comics before its end. */
  override closeAction(): void {}

  override onChangeSize(options?: { force?: boolean }): void {
    // The dialogue's panel is recreated for the new shape.
    quarvel.wideMode.refresh();
    super.onChangeSize(options);
    this.image.setScale(1 / this.scene.resizeScale);
  }
}
