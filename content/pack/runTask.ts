import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import type { TaskName, Tasks } from './tasks';

/** A call of a task, as the processes receive it. */
export interface TaskCall {
  name: TaskName;
  input: unknown;
  /** Number of times that this call has crashed its process. */
  crashes: number;
}

/** The answer of a process: the result, or the text of the error. */
export type TaskAnswer = { result: unknown } | { error: string };

interface Waiting {
  call: TaskCall;
  resolve: (result: unknown) => void;
  reject: (error: Error) => void;
}

const MOST_CRASHES = 30;

const waiting: Waiting[] = [];
const idle: Runner[] = [];
let running = 0;

/**
 * Runs a task of `tasks.ts` in another process. There is one process per core; calls wait for a free one in the order
 * in which they were made.
 */
export function runTask<Name extends TaskName>(
  name: Name,
  input: Parameters<Tasks[Name]>[0],
): Promise<Awaited<ReturnType<Tasks[Name]>>> {
  return new Promise((resolve, reject) => {
    waiting.push({ call: { name, input, crashes: 0 }, resolve: resolve as Waiting['resolve'], reject });
    const runner = idle.pop() ?? (running < availableParallelism() ? new Runner() : undefined);
    runner?.next();
  });
}

/** One process. An idle one doesn't keep the packer alive, and ends with it. */
class Runner {
  private readonly process: ChildProcess;
  private current?: Waiting;

  constructor() {
    running++;
    this.process = fork(join(import.meta.dirname, 'taskProcess.ts'), {
      // Tests run this too, in processes that can't load TypeScript files by themselves.
      execArgv: ['--import', 'tsx'],
      serialization: 'advanced',
      // The SVG renderer reports its crashes at length.
      stdio: ['ignore', 'inherit', 'ignore', 'ipc'],
    });
    this.process.on('message', (answer: TaskAnswer) => this.finish(answer));
    this.process.on('exit', () => this.replace());
  }

  next(): void {
    this.current = waiting.shift();
    if (this.current) {
      this.process.ref();
      this.process.channel!.ref();
      this.process.send(this.current.call);
    } else {
      this.process.unref();
      this.process.channel!.unref();
      idle.push(this);
    }
  }

  private finish(answer: TaskAnswer): void {
    const { resolve, reject } = this.current!;
    if ('error' in answer) reject(new Error(answer.error));
    else resolve(answer.result);
    this.next();
  }

  /** Repeats the call that crashed the process in a new one. */
  private replace(): void {
    running--;
    if (!this.current) {
      idle.splice(idle.indexOf(this), 1);
      return;
    }
    const { call, reject } = this.current;
    if (++call.crashes > MOST_CRASHES) {
      reject(new Error(`The task "${call.name}" crashes with ${JSON.stringify(call.input).slice(0, 400)}`));
    } else waiting.unshift(this.current);
    new Runner().next();
  }
}
