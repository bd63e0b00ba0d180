import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { bundles } from '../../../framework/resources/bundles';
import { arrangeWithMargins } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { wrap } from '../../../framework/ui/layout/wrap';
import { onClick } from '../../../framework/ui/pointer';
import { generateImageText } from '../../../framework/ui/text/generateImageText';
import type { FogCondition } from '../../progression/fog/FogBlock';
import { fogBlockStyle } from './fogStyles';

/** The unmet conditions of a fog block: a level or a hero. A tap explains each. */
export class FogBlockers extends Node {
  constructor(conditions: readonly FogCondition[], onPress: (condition: FogCondition) => void) {
    super();
    for (const condition of conditions) {
      const blocker = new Sprite('@fog#frame#fog_blocker_png');
      const content = createContent(condition);
      if (content) {
        content.setPosition(blocker.width / 2, blocker.height / 2);
        blocker.addChild(content);
      }
      // Takes the touch: the cloud behind would explain another condition. A double tap opens the block in debug mode.
      onClick(blocker, () => onPress(condition), { noThrottle: true });
      this.addChild(blocker);
    }
    arrangeWithMargins(this.children, { margin: fogBlockStyle.blocker.margin });
    wrap(this);
  }
}

function createContent(condition: FogCondition): Node | undefined {
  if ('hero' in condition) {
    const frame = `small_icon_${condition.hero}`;
    return bundles.unit_icons?.frames[frame] ? new Sprite(`@unit_icons#frame#${frame}`) : undefined;
  }
  const { star, content } = fogBlockStyle.blocker;
  const level = generateImageText(String(condition.level), FONTS.FOG_BLOCKER_TEXT!);
  fitToBox(level, content);
  const badge = new Sprite('@menubar#frame#exp_png');
  level.setPosition(badge.width / 2, badge.height / 2);
  badge.addChild(level);
  badge.setScale(star.scale);
  return badge;
}
