import { delay, hide, Node, type Placement, sequence, show } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { timeredThrottle } from '../../../core/time/timeredThrottle';
import { getTestServer } from '../../../data/getTestServer';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { HORIZONTAL } from '../../../ui/layout/arrangeWithMargins';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { type TabContent, Tabs } from '../../../ui/widgets/Tabs';
import { createSpinner } from '../../../ui/window/createSpinner';
import { Window } from '../../../ui/window/Window';
import { leadersRowStyle } from '../../../windows/table/rowStyle';
import { TableView } from '../../../windows/table/TableView';
import { addPlayer, listLeague, type RankedPlayer, readLeagues, toRows } from '../leaders';
import { createInvitation } from '../views/createInvitation';

export const leadersWindowStyle = styleTable('LeadersWindow', {
  content: { width: 700, height: 880 },
  /** Captions of the columns. */
  head: { y: 770, rank: 56, player: 360, rating: 604, width: 180 },
  table: { y: 370 },
  /** In the corner below the table. */
  tabs: {
    width: 110,
    height: 84,
    iconScale: 0.8,
    place: { x: { align: 'right', dx: -56 }, y: { align: 'bottom', dy: 34 } } as Placement,
  },
  arrow: { x: 290, y: 850, scale: 1.5 },
  /** Seconds before the table appears, so that it isn't built while the window still opens. */
  delaySeconds: 0.3,
});

const icon = (name: string) => `@social_buttons#frame#${name}_icon`;

/** The best players of each league, and the player's friends by progress. */
export class LeadersWindow extends Window {
  static readonly TABS = { GLOBAL: '0', FRIENDS: '1' } as const;

  private readonly content = new Node();
  /** The players of each league; missing until the server has answered. */
  private leaguesLeaders?: readonly RankedPlayer[][];
  private currentLeague = quarvel.user.league;
  private leagueTop?: Node;
  private arrows: { node: Button; step: number }[] = [];

  protected override listBundles(): string[] {
    return ['social_buttons'];
  }

  protected override onWindowLoaded(): void {
    const { content: size, tabs: style } = leadersWindowStyle;
    quarvel.eventLogger.logEvent('leaders_window_open');
    this.content.setContentSize2(size);
    super.onWindowLoaded({ name: 'leaderswindow', title: 'messages:LeadersWindowTitle', content: this.content });
    const { GLOBAL, FRIENDS } = LeadersWindow.TABS;
    const tabs = new Tabs(
      {
        [GLOBAL]: { icon: icon('global'), scale: style.iconScale, generator: () => this.generateWorldContent() },
        ...(!quarvel.flags.nologin && {
          [FRIENDS]: { icon: icon('friends'), scale: style.iconScale, generator: () => this.generateFriendsContent() },
        }),
      },
      { width: style.width, height: style.height, direction: HORIZONTAL },
    );
    this.window!.addChild(tabs);
    tabs.setPositionRound(style.place);
    tabs.activateTab(GLOBAL);
  }

  // ——— All players ———

  private generateWorldContent(): Node {
    const page = this.createPage();
    const loading = createSpinner();
    loading.runAction(sequence(hide(), delay(0.3), show()));
    page.put(loading);
    this.arrows = [-1, 1].map((step) => ({ step, node: this.createArrow(page, step) }));
    this.addHead(page);
    const showLeagues = this.createListener((answer: unknown) => {
      loading.removeFromParent();
      this.leaguesLeaders = readLeagues(answer);
      this.showLeague(page);
    });
    const receive = timeredThrottle(1000 * leadersWindowStyle.delaySeconds, showLeagues, Date.now());
    const fail = this.createListener(() => quarvel.notification.create('messages:LeadersLoadFailed'));
    quarvel.restClient.get(
      `${getTestServer()}/leaders/${encodeURIComponent(quarvel.settings.language)}/`,
      receive,
      fail,
    );
    return Object.assign<Node, TabContent | object>(page, { onSelectTab: () => this.updateTitle() });
  }

  private createArrow(page: Node, step: number): Button {
    const { x, y, scale } = leadersWindowStyle.arrow;
    const image = '@unitslibrarywindow#frame#next_stage_arrow';
    const arrow = new Button({
      button_png: image,
      button_on_png: image,
      noThrottle: true,
      onClicked: () => {
        this.currentLeague += step;
        this.showLeague(page);
        this.updateTitle();
      },
    });
    arrow.visible = false;
    arrow.setScale(step * scale, scale);
    arrow.setPosition(page.width / 2 + step * x, y);
    page.addChild(arrow, 1);
    return arrow;
  }

  private updateTitle(): void {
    this.title?.setText(`messages:League${this.currentLeague}`);
  }

  private showLeague(page: Node): void {
    const { leaguesLeaders = [], currentLeague } = this;
    for (const { node, step } of this.arrows) node.visible = currentLeague + step in leaguesLeaders;
    this.leagueTop?.removeFromParent();
    this.leagueTop = this.createTop(listLeague(leaguesLeaders[currentLeague] ?? [], currentLeague));
    page.addChild(this.leagueTop);
  }

  // ——— Friends ———

  private generateFriendsContent(): Node {
    const page = this.createPage();
    const leaders = levels.progress.getLeaders();
    if (leaders.length) {
      this.addHead(page);
      page.addChild(this.createTop(addPlayer(leaders)));
    } else this.offerInvitation(page);
    const onSelectTab = () => this.title?.setText('messages:FriendsTopName');
    return Object.assign<Node, TabContent | object>(page, { onSelectTab });
  }

  private offerInvitation(page: Node): void {
    const invitation = createInvitation('messages:noFriendsInLeadersText');
    page.put(invitation);
  }

  // ——— Both ———

  private createPage(): Node {
    const page = new Node();
    page.setContentSize2(leadersWindowStyle.content);
    this.content.addChild(page);
    return page;
  }

  /** Adds the captions of the columns. */
  private addHead(page: Node): void {
    const { head } = leadersWindowStyle;
    for (const column of ['rank', 'player', 'rating'] as const) {
      const caption = generateOnlyText(`messages:LeadersWindow.${column}`, FONTS.WINDOW_SMALL_TEXT!);
      caption.fitTo(head.width);
      caption.setPosition(head[column], head.y);
      page.addChild(caption);
    }
  }

  private createTop(players: readonly RankedPlayer[]): Node {
    const { table, content } = leadersWindowStyle;
    const view = new TableView(toRows(players), { kind: { style: leadersRowStyle } });
    view.setPosition(content.width / 2, table.y);
    return view;
  }
}
