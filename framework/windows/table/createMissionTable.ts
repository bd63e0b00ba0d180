import type { RowRecord } from '../../missions/competition/Table';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { RowKind } from './Row';
import { type TableOptions, TableView } from './TableView';

/**
 * Creates the table of a mission's competition. It animates the changes since the player's last visit, and later ones.
 */
export function createMissionTable(mission: Mission, kind: RowKind, styles?: TableOptions['styles']): TableView {
  const { table } = quarvel.missionManager;
  const rows = listRows(mission);
  const view = new TableView(rows, { kind, styles, previous: table.getResults(mission.type) });
  table.updateResults(mission.type, rows);
  mission.onChangeResults = view.createListener(() => {
    const changed = listRows(mission);
    view.updateResults(changed);
    table.updateResults(mission.type, changed);
  });
  return view;
}

const listRows = (mission: Mission): RowRecord[] =>
  mission.getResults().map(({ id, name, avatar, amount, player }, index) => ({
    id,
    place: index + 1,
    // The player's name or language may have changed since they joined.
    name: (player && quarvel.friends.getPlayer().name) || name,
    avatar,
    amount,
    player,
  }));
