import { Messages } from '../core/Messages';
import { Random } from '../core/Random';
import { type Activity, Social } from './Social';

const { LVL_PASSED, DAILY_TASK, PASSED_FRIEND } = Social.ACTIVITY;

/** How often each kind of news is posted, and in which words: one of the bodies is drawn. */
export const ACTIVITIES_CONFIG = {
  [LVL_PASSED]: {
    probability: 0.25,
    title: 'Activity.PassLevel.title',
    bodies: ['Activity.PassLevel.body1', 'Activity.PassLevel.body2', 'Activity.PassLevel.body3'],
  },
  [DAILY_TASK]: {
    probability: 0.5,
    title: 'Activity.DailyTask.title',
    bodies: ['Activity.DailyTask.body1', 'Activity.DailyTask.body2'],
  },
  [PASSED_FRIEND]: { probability: 1, title: 'Activity.BeatFriend.title', bodies: ['Activity.BeatFriend.body1'] },
};

/** What a platform that posts the player's news says this time; nothing when it keeps quiet. */
export function createActivityPost(
  kind: keyof typeof ACTIVITIES_CONFIG,
  activity: Activity,
): { title: string; body: string } | undefined {
  const { probability, title, bodies } = ACTIVITIES_CONFIG[kind];
  if (Math.random() >= probability) return undefined;
  return { title: Messages.get(title), body: Messages.get(Random.mathChoose(bodies)!, { ...activity }) };
}
