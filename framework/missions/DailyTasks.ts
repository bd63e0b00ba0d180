/** Answers for a game without daily tasks: what the player does advances none. */
export class DailyTasks {
  addProgress(_type: number, _amount?: number, _details?: unknown): void {}
}
