import { Node } from '../../../../engine';
import { read } from '../../../core/read';
import { styleTable } from '../../../core/styles/styles';
import type { RowRecord } from '../../../missions/competition/Table';
import { quarvel } from '../../../quarvel';
import { createSpinner } from '../../../ui/window/createSpinner';
import { Window } from '../../../ui/window/Window';
import { dailyCupLeadersRowStyle } from '../../../windows/table/rowStyle';
import { TableView } from '../../../windows/table/TableView';
import { readId } from '../../friends/readId';

export const dailyCupLeadersWindowStyle = styleTable('DailyCupLeadersWindow', {
  content: { width: 700, height: 770 },
});

const medals = { firstPlace: read.amount, secondPlace: read.amount, thirdPlace: read.amount };
const readAnswer = read.record({
  leaders: read.list(read.record({ id: readId, text: read.text, avatar: read.text, ...medals }, 'id')),
  playerResult: read.record(medals),
});

/** The players who have won the most cups. Their table is requested once for each cup. */
export class DailyCupLeadersWindow extends Window {
  private readonly content = new Node();

  protected override onWindowLoaded(): void {
    const { content } = this;
    content.setContentSize2(dailyCupLeadersWindowStyle.content);
    super.onWindowLoaded({ name: 'dailycupleaderswindow', title: 'messages:DailyCupLeadersWindow.Title', content });
    const known = quarvel.dailyCupLeadersWindowTable.getResults('cache');
    if (known) this.showTable(known);
    else this.request();
  }

  private request(): void {
    const loading = createSpinner();
    this.content.put(loading);
    const receive = this.createListener((answer: unknown) => {
      loading.removeFromParent();
      const rows = listRows(answer);
      quarvel.dailyCupLeadersWindowTable.updateResults('cache', rows);
      this.showTable(rows);
    });
    const fail = this.createListener(() => quarvel.notification.create('messages:LeadersLoadFailed'));
    quarvel.restClient.get(`/dailycup/leaders/${encodeURIComponent(quarvel.user.id)}`, receive, fail);
  }

  private showTable(rows: readonly RowRecord[]): void {
    this.content.put(new TableView(rows, { kind: { style: dailyCupLeadersRowStyle } }));
  }
}

/** A player who isn't among the leaders stands below them, without a place. */
function listRows(answer: unknown): RowRecord[] {
  const { leaders = [], playerResult = {} } = readAnswer(answer) ?? {};
  const { id } = quarvel.user;
  const { name = '', avatar } = quarvel.friends.getPlayer();
  const isLeader = leaders.some((leader) => leader.id === id);
  const rows = leaders.map(({ text = '', ...leader }) => ({ ...leader, name: text, player: leader.id === id }));
  const own = { id, name, avatar, ...playerResult, player: true, notInTop: true };
  return (isLeader ? rows : [...rows, own]).map((row, index) => ({ ...row, amount: 0, place: index + 1 }));
}
