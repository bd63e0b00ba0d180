import type { TaskAnswer, TaskCall } from './runTask';
import { tasks } from './tasks';

// One of the processes in which `runTask` runs the tasks.
process.on('message', async ({ name, input, crashes }: TaskCall) => {
  const run = tasks[name] as (input: unknown, crashes: number) => unknown;
  let answer: TaskAnswer;
  try {
    answer = { result: await run(input, crashes) };
  } catch (error) {
    answer = { error: (error as Error).message };
  }
  process.send!(answer);
});
