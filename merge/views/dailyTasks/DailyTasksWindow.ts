import type { Node } from '../../../engine';
import type { DailyTask } from '../../../framework/missions/DailyTask';
import { DailyTasksWindow as TasksWindow } from '../../../framework/missions/windows/dailyTasks/DailyTasksWindow';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import { WindowPerson } from '../WindowPerson';
import { DailyTasksCompleteAllView } from './DailyTasksCompleteAllView';
import { islandTasksStyle } from './dailyTaskStyles';
import { IslandTaskView } from './IslandTaskView';

/** The daily goals of the island, with a chest for completing all of them, and a hero beside them. */
export class DailyTasksWindow extends TasksWindow {
  private readonly person = new WindowPerson(islandTasksStyle.person);

  protected override onWindowLoaded(): void {
    super.onWindowLoaded();
    this.addChild(this.person, 1);
  }

  protected override onShow(): void {
    this.person.changeHero(Game.currentGame?.unitsLibrary.getCurrentHero() ?? 'dwarf', 'dialogue_smile');
    super.onShow();
  }

  protected override createRow(task: DailyTask, onClaimed: () => void): IslandTaskView {
    return new IslandTaskView(task, onClaimed);
  }

  protected override createSummary(): Node | undefined {
    const task = quarvel.dailyTasks.getCompleteAllTask();
    return task && new DailyTasksCompleteAllView(task);
  }
}
