import { call, delay, repeatForever, sequence } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { PlayButtonView } from '../../map/views/PlayButtonView';
import { WorldMap } from '../../map/views/WorldMap';
import { MainScene } from '../../views/MainScene';
import type { BuildingGame, MapController } from '../BuildingGame';

/** Pause before and after the ambient sound. */
const SILENCE_SECONDS = 5;
const LAYERS = ['metha_top_layer_', 'metha_bottom_layer_'];

/** The main scene of games with buildings around the levels. */
export class MethaScene extends MainScene {
  static override readonly BUNDLES = (): readonly string[] => [
    ...MainScene.CONTROLS,
    ...['world_map', 'dialogues', 'homefix', `${quarvel.config.metha}_windows`],
    ...LAYERS.flatMap(listLayers),
  ];

  readonly map: WorldMap;
  private readonly controller: MapController;

  constructor() {
    super();
    const { scene } = this;
    const game = quarvel.metha.getMainObject() as BuildingGame;
    this.map = new WorldMap((building) => game.createBuildingView(building));
    this.map.setPositionRound(scene.width / 2, scene.height / 2);
    scene.addChild(this.map, -1);
    scene.addChild(new PlayButtonView({ content: scene }));
    this.controller = game.createMapController(this.map);
    const play = call(() => quarvel.audio.playSound(bundles.main?.urls.city_loop_effect));
    this.runAction(repeatForever(sequence(delay(SILENCE_SECONDS), play, delay(SILENCE_SECONDS))));
  }

  protected override getBackgroundStyles(): false {
    return false;
  }

  protected override displayIntro(done: () => void): void {
    this.controller.displayIntro(done);
  }

  override onChangeSize(options?: { force?: boolean }): void {
    super.onChangeSize(options);
    this.map.fitToWindow();
  }

  override onExit(): void {
    this.controller.clear();
    super.onExit();
  }
}

/** Large maps are spread over several bundles, numbered from 0. */
function listLayers(prefix: string): string[] {
  const names: string[] = [];
  while (bundles[`${prefix}${names.length}`]) names.push(`${prefix}${names.length}`);
  return names;
}
