import { Messages } from '../core/Messages';
import { Random } from '../core/Random';
import { type Activity, Social } from './Social';

const { LVL_PASSED, DAILY_TASK, PASSED_FRIEND } = Social.ACTIVITY;

/** How often each kind of activity is posted, and its texts, of which one is drawn. */
const ACTIVITIES_CONFIG: Record<number, { probability: number; title: string; bodies: string[] }> = {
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

/** Creates the post for an activity; undefined when none is drawn this time. */
export function createActivityPost(kind: number, activity: Activity): { title: string; body: string } | undefined {
  const news = ACTIVITIES_CONFIG[kind];
  if (!news || Math.random() >= news.probability) return undefined;
  const { title, bodies } = news;
  return { title: Messages.get(title), body: Messages.get(Random.mathChoose(bodies)!, { ...activity }) };
}
