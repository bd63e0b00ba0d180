import { type ByMode, forMode, type Node } from '../../../engine';
import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { CountDown } from '../../core/time/CountDown';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { SceneDecors } from '../../ui/skins/SceneDecors';
import { createPicture } from '../../ui/spine/createPicture';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { toCapitals } from '../../ui/text/toCapitals';
import { AutoScrollText } from '../../ui/widgets/AutoScrollText';
import { CountDownView } from '../../ui/widgets/CountDownView';
import { StoryTeller } from '../../ui/widgets/StoryTeller';
import { Window } from '../../ui/window/Window';
import { createMissionTable } from '../../windows/table/createMissionTable';
import type { Mission } from '../Mission';
import { closeAndPlay } from './closeAndPlay';

export const missionWindowStyle = styleTable('MissionWindow', {
  margin: [10, 50, 50] as ByMode<number>,
  story: { width: 400, height: 260 },
  /** Keys of the main text of running tournaments, by the mission's name. */
  texts: {} as Partial<Record<string, string>>,
});

/** Missions whose final sound has been played. */
const announced = new WeakSet<Mission>();

/** Shows a tournament: table, prizes and time left, or the final result. */
export class MissionWindow extends Window {
  private readonly hasEnded: boolean;
  private readonly hasPrize: boolean;
  private story?: AutoScrollText;

  constructor(private readonly mission: Mission) {
    super();
    this.hasEnded = !mission.isRunning();
    this.hasPrize = this.hasEnded && Boolean(mission.getPrize());
  }

  protected override listBundles(): string[] {
    const { bundle } = this.mission.entry;
    return ['missions', ...(bundle ? [bundle] : []), ...(this.findOwnTeller() ? [] : StoryTeller.listBundles())];
  }

  protected override onWindowLoaded(): void {
    const { mission, hasEnded } = this;
    super.onWindowLoaded({
      // The leading blank is part of the name in existing statistics.
      name: ' missionwindow',
      title: {
        text: `messages:Missions.${mission.entry.name}.Title`,
        font: quarvel.skins.getSlot('missionWindowTitleFont'),
      },
      content: () => this.createContent(),
      button: this.describeButton(),
      help: hasEnded ? undefined : () => quarvel.windows.open('MissionRulesWindow', mission),
    });
  }

  protected override onShow(): void {
    if (this.hasEnded) this.playEnd();
    this.story?.setTextByIndex(0);
    this.story?.reinitTimer();
  }

  /** Plays the final sound once for each mission, when no other window covers this one. */
  private playEnd(): void {
    const { mission } = this;
    if (announced.has(mission) || quarvel.windows.currentWindow() !== this) return;
    announced.add(mission);
    quarvel.audio.playSound('@missions#url#mission_finish_effect');
  }

  private createContent(): Node {
    const { margin } = missionWindowStyle;
    const story = new Layout([this.createStatus(), this.createStory()], { direction: TOP_TO_BOTTOM });
    SceneDecors.add(story, quarvel.skins.getSlot('missionWindowDecors'));
    return new Layout([story, this.createTable()], {
      direction: forMode([TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL]),
      margin: forMode(margin),
    });
  }

  private createStatus(): Node {
    const { hasEnded, mission } = this;
    const status = hasEnded ? 'messages:Missions.windowFinished' : 'messages:Missions.windowRunning';
    const text = generateOnlyText(status, FONTS.WINDOW_TEXT!);
    if (hasEnded) return text;
    const onFinish = () => {
      this.playEnd();
      this.closeIfOpen();
    };
    const clock = new CountDownView(new CountDown(mission.getTimeLeft(), { onFinish }), { font: FONTS.WINDOW_TEXT! });
    clock.setScale(0.8);
    return new Layout([text, clock], { direction: TOP_TO_BOTTOM });
  }

  /** Returns the animation of the mission's own character, if it has one. */
  private findOwnTeller(): string | undefined {
    const { bundle } = this.mission.entry;
    return bundle && bundles[bundle]?.jsons.json ? `@${bundle}#json#json` : undefined;
  }

  /** Creates the storyteller with the tournament's texts, as far as the dictionary has them. */
  private createStory(): Node {
    const { mission, hasEnded, hasPrize } = this;
    const { name } = mission.entry;
    const tale = `messages:Missions.${name}.AnimationMainText`;
    const main = hasEnded
      ? `${tale}${hasPrize ? 'Win' : 'Lose'}`
      : (missionWindowStyle.texts[name] ?? 'messages:Missions.CommonText');
    const texts = [`${tale}Info0`, `${tale}Info1`, main].filter((key) => Messages.has(key));
    const teller = createPicture({ json: this.findOwnTeller(), idle: 'finish' }) ?? new StoryTeller();
    this.story = texts.length > 0 ? new AutoScrollText(texts, missionWindowStyle.story) : undefined;
    this.story?.reinitTimer();
    return new Layout([teller, this.story]);
  }

  private createTable(): Node {
    const { mission } = this;
    const { places = [], prepareByRich } = getRewardsConfig().Tournament;
    return createMissionTable(mission, {
      amountIcon: mission.getIcon(),
      amountTooltip: 'messages:ResultTooltip',
      getRewards: (place) => {
        const reward = places[place - 1];
        return reward && prepareByRich ? quarvel.user.prepareRewardByRich(reward) : reward;
      },
    });
  }

  private describeButton() {
    if (!this.hasEnded)
      return {
        text: toCapitals(Messages.get('Play')),
        onPressed: () => closeAndPlay(this, 'MissionPlayButtonPressed'),
      };
    return { text: this.hasPrize ? 'messages:ClaimPrize.Button.text' : 'messages:OK' };
  }
}
