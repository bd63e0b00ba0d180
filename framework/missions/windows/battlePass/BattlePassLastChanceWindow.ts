import { Node, Sprite } from '../../../../engine';
import { splitHalfByWord } from '../../../core/splitHalfByWord';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { getLocalizedText } from '../../../ui/text/getLocalizedText';
import { Window } from '../../../ui/window/Window';
import { createTicket } from '../../../windows/createTicket';
import type { BattlePassMissionLogic } from '../../BattlePassMissionLogic';
import type { Mission } from '../../Mission';
import { BattlePassRewardIcon } from './BattlePassRewardIcon';
import { passLastChanceStyle as style } from './battlePassStyles';

const PRICE = 100;

/** Offers, after the season's end, to complete the unfinished pass level for rubies. */
export class BattlePassLastChanceWindow extends Window {
  constructor(private readonly mission: Mission) {
    super();
  }

  protected override listBundles(): string[] {
    return ['battle_pass'];
  }

  protected override onWindowLoaded(): void {
    const rewards = new Layout(this.createTiles(), { margin: style.margin });
    const content = new Layout([write('upperText'), rewards, write('lowerText')], {
      direction: TOP_TO_BOTTOM,
      margin: style.margin,
    });
    super.onWindowLoaded({
      sound: false,
      name: 'battlepasslastchancewindow',
      title: 'messages:BattlePassLastChanceWindow.title',
      content,
      buttons: [this.createButton()],
    });
    const badge = createBadge();
    badge.setPositionRound(style.badge);
    content.addChild(badge, 1);
  }

  private createTiles(): Node[] {
    const { battlePass } = this.mission.logic as BattlePassMissionLogic;
    const { level } = battlePass.shownProgress;
    const { reward, premiumReward } = battlePass.levels[level]!;
    const list = (premium: boolean) =>
      BattlePassRewardIcon.createIconsFromRewardsList(premium ? premiumReward : reward, { level, premium });
    return [...list(false), ...(battlePass.hasPremium() ? list(true) : [])].map((icon) =>
      createTile(icon, this.mission.type),
    );
  }

  private createButton(): Node {
    return new UseGoldButton({
      price: PRICE,
      eventName: 'battle_pass_last_chance_ruby',
      onClicked: () => {
        (this.mission.logic as BattlePassMissionLogic).battlePass.completeCurrentTask();
        this.close();
        quarvel.windows.open('BattlePassWindow', this.mission);
      },
    });
  }
}

const write = (key: string): Node =>
  createParagraph(`messages:BattlePassLastChanceWindow.${key}`, FONTS.BATTLEPASS_DESCRIPTION_TEXT!, {
    width: style.textWidth,
  });

function createTile(icon: BattlePassRewardIcon, missionType: number): Node {
  const { tile: size, ribbon: ribbonStyle, ticket: ticketStyle } = style;
  const tile = createPlate('@battle_pass#frame#offer_tile', { width: size, height: size });
  icon.setScale(1.3);
  icon.setPosition(size / 2, size / 2 - 50);
  tile.addChild(icon);
  if (!icon.place.premium) return tile;
  const { width, height, rotation, offset } = ribbonStyle;
  const ribbon = createPlate('@battle_pass#frame#ribbon', { width, height });
  ribbon.rotation = rotation;
  ribbon.setPosition(offset, size - offset);
  const text = generateOnlyText('messages:BattlePassRewardIcon.ribbonText', FONTS.BATTLEPASS_TICKET_TEXT!);
  text.fitTo(width - 30, height);
  ribbon.put(text);
  tile.addChild(ribbon, 1);
  const ticket = createTicket(missionType);
  ticket.setTimeScale(0);
  ticket.setScale(ticketStyle.scale);
  ticket.setPosition(ticketStyle.x, ticketStyle.y);
  tile.addChild(ticket, 1);
  return tile;
}

function createBadge(): Node {
  const { size, text: width, rotation } = style.badge;
  const badge = new Node();
  const image = new Sprite('@battle_pass#frame#offer_badge');
  image.setScale(size / image.width);
  const words = splitHalfByWord(getLocalizedText('messages:BattlePassLastChanceWindow.badgeText')).join('\n');
  const text = generateOnlyText(words, FONTS.BATTLEPASS_BADGE_TEXT!);
  text.setHorizontalAlignment('center');
  text.fitTo(width, width);
  badge.addChild(image);
  badge.addChild(text);
  badge.rotation = rotation;
  return badge;
}
