import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { missionTypes } from '../../data/missionTypes';
import type { Step } from '../../flow/Metha';
import type { Placement } from '../../flow/placements/Placement';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import { WardRobeMissionLogic } from './WardRobeMissionLogic';

const findLogic = (mission?: Mission) =>
  mission?.isRunning() && mission.logic instanceof WardRobeMissionLogic ? mission.logic : undefined;

/** Presents the hero's new clothes on the main scene. */
export const wardrobePlacements = (): Placement[] => [
  {
    name: 'wardrobeItemReceived',
    at: ['FREE_FOCUS_MAIN'],
    priority: 8,
    filter: () => Boolean(findLogic(findWardrobe())?.stagesToShow.length),
    action: () => presentClothes(findWardrobe()!),
  },
];

const findWardrobe = () => quarvel.missionManager.findByType(missionTypes.TYPE_WARDROBE);

function presentClothes(mission: Mission): void {
  const { metha, eventLogger } = quarvel;
  const stage = findLogic(mission)!.stagesToShow.at(-1)!;
  eventLogger.logEvent(`receive_wardrobe_${stage}`);
  metha.display({
    focus: 'WardrobeWindow',
    actions: [
      metha.showWindow('WardrobeReceiveWindow', mission),
      talkAbout(stage),
      payPrize(mission),
      metha.showWindow('WardrobeWindow', mission),
    ],
  });
}

/** Lets the hero say something about the clothes, if the dictionary has texts for them. */
const talkAbout =
  (stage: number): Step =>
  (next) => {
    const dialogue = [];
    for (let line = 0; Messages.has(getLine(stage, line)); line++)
      dialogue.push({ text: `messages:${getLine(stage, line)}` });
    if (dialogue.length > 0) quarvel.metha.showWindow('StoryDialogue', { dialogue })(next);
    else next();
  };

const getLine = (stage: number, line: number) => `WardrobeDialogue.stage${stage - 1}.text${line}`;

/** Pays the gold and marks the stages as presented in the same save, so that a closed page can't pay twice. */
const payPrize =
  (mission: Mission): Step =>
  (next) => {
    const reward = mission.getPrize();
    const onTaken = () => mission.markRewarded();
    // The title of this season is long.
    const titleFont = quarvel.eventManager.isActive('valentines')
      ? (FONTS.WINDOW_TITLE_SMALL_TEXT ?? FONTS.WINDOW_TITLE_TEXT)
      : undefined;
    const title = 'messages:WardrobePrizeRewardTitle';
    if (reward) quarvel.metha.showWindow('RewardWindow', { reward, onTaken, title, titleFont })(next);
    else {
      onTaken();
      next();
    }
  };
