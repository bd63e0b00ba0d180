import { Node, scaleTo } from '../../../engine';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { Generator } from '../../model/components/Generator';
import { getMapView } from '../map/getMapView';
import type { UnitView } from '../units/UnitView';
import { generatorStyle } from './componentStyles';
import { createGuideButton } from './createGuideButton';

/** Draws the help button of a generator, and the cloud that hides its change of stage. */
export class GeneratorView extends Node {
  constructor(
    generator: Generator,
    private readonly unitView: UnitView,
  ) {
    super();
    const window = 'GeneratorGuideWindow';
    const guide = createGuideButton({ window, focus: window, unit: unitView.unit });
    guide?.setPositionRound(generatorStyle.guideButton);
    if (guide && !hasPreviewSwitch('hideGuideAndProgress')) this.addChild(guide);
    generator.beforeUpdateStage = this.createListener(() => this.beforeUpdateStage());
    generator.afterUpdateStage = this.createListener(() => this.afterUpdateStage());
  }

  /** The cloud isn't a child of this view, because the unit is replaced under it. */
  private beforeUpdateStage(): void {
    const { x, y, scale } = generatorStyle.cloud;
    const { unit } = this.unitView;
    const map = getMapView();
    const cell = map.alignInIsometricGrid(unit.x, unit.y);
    const place = { x: cell.x + x, y: cell.y + y };
    playOnce(map.animations, '@merge#json#change_stage_cloud_json', place).setScale(scale);
  }

  private afterUpdateStage(): void {
    this.unitView.setScale(0.8);
    this.unitView.runAction(scaleTo(0.3, 1));
  }
}
