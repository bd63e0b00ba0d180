import type { Step } from '../../../flow/Metha';
import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import type { BackgroundStyle, MusicStyle } from '../../../ui/scene/sceneStyle';
import { getBackgroundBundle } from '../../views/getBackgroundBundle';
import { isReshaped } from '../../views/isReshaped';
import type { BonusWorldVariant } from '../BonusWorldConfig';
import type { BonusWorldMissionLogic } from '../BonusWorldMissionLogic';
import { BonusWorldPath } from './BonusWorldPath';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** The map of the bonus world. */
export class BonusWorldScene extends FixedWidthScene {
  private readonly config: BonusWorldVariant;

  constructor(private readonly mission: Mission) {
    super('bonusworld');
    const { bonusWorld } = mission.logic as BonusWorldMissionLogic;
    this.config = bonusWorld.config;
    const { width, height } = this.scene;
    const { room, maxScale } = style;
    const bottom = room.bottom - this.getBandHeight();
    const free = { width: width - 2 * room.side, height: height + this.getBandHeight() - room.top - bottom };
    const path = new BonusWorldPath(bonusWorld, free);
    fitToBox(path, { ...free, maxScale });
    path.setPosition(width / 2, bottom + free.height / 2);
    this.scene.addChild(path);
    quarvel.environment.episodeNo = this.config.bundle;
    quarvel.playSession.set('bonus_world_dau', true);
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    const bundle = getBackgroundBundle(this.config.bundle);
    return { background: `@${bundle}#url#background`, animation: `@${bundle}#json#background_spine` };
  }

  protected override getAudioStyles(): MusicStyle {
    return { res: `@${getBackgroundBundle(this.config.bundle)}#url#music`, delay: 1 };
  }

  /** The path has another shape on upright screens. */
  override onChangeSize({ force = false } = {}): void {
    super.onChangeSize({ force: isReshaped(this) || force });
  }

  protected override getRefreshSceneActionOnChangeSize(): Step {
    return quarvel.metha.showWindow('BonusWorldScene', this.mission);
  }
}
