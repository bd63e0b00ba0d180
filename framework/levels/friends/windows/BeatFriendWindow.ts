import {
  backOut,
  call,
  delay,
  ease,
  fadeIn,
  jumpBy,
  moveBy,
  Node,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import type { Friend } from '../../../social/FriendsCache';
import { SHARES } from '../../../social/SHARES';
import { Social } from '../../../social/Social';
import { ShareBonusButton } from '../../../social/views/ShareBonusButton';
import { pulse } from '../../../ui/effects/pulse';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Avatar, type Portrait } from '../../../ui/widgets/Avatar';
import { Window } from '../../../ui/window/Window';

export const beatFriendWindowStyle = styleTable('BeatFriendWindow', {
  content: { width: 620, height: 446 },
  text: { y: 366, width: 560 },
  background: { x: 310, y: 151, scale: 0.9 },
  friend: { x: 532, y: 146 },
  player: { x: 80, y: 106 },
  /** The player's three hops, and the friend's step back behind the player. */
  hops: [
    { seconds: 0.6, x: 25, y: 10, height: 38 },
    { seconds: 0.6, x: 35, y: 10, height: 52 },
    { seconds: 0.75, x: 230, y: 20, height: 207 },
  ],
  stepBack: { x: -40, y: -20 },
  /** Scales between which the leading portrait pulses. */
  leadingScale: { least: 1.4, most: 1.45 },
  soundSeconds: 2.3,
  cup: { x: 112, y: 34, scale: 0.8 },
  button: { width: 280, height: 110 },
});

/** Time until the player's portrait has landed in front of the friend's. */
const LANDING_SECONDS = 2;

/** Congratulates the player on overtaking a friend. Their portrait hops past the friend's. */
export class BeatFriendWindow extends Window {
  constructor(private readonly friend: Friend) {
    super();
  }

  protected override listBundles(): string[] {
    return ['beatfriendwindow'];
  }

  protected override onWindowLoaded(): void {
    const { friends, social, user, audio } = quarvel;
    const { id: friendId, name: friendName = '' } = this.friend;
    social.sendActivity?.(Social.ACTIVITY.PASSED_FRIEND, { userName: friends.getPlayer().name ?? '', friendName });
    const share = ShareBonusButton.create({
      shareBonus: SHARES.beatFriend,
      toReplace: { friendId, levelNo: user.getProgress() },
      callback: () => this.close(),
    });
    const { button } = beatFriendWindowStyle;
    super.onWindowLoaded({
      name: 'beatfriendwindow',
      title: 'messages:LevelFriendBeatWindow.title',
      content: this.createContent(friendName),
      ...(share ? { buttons: [share] } : { button: { ...button, text: 'messages:OK', onPressed: () => this.close() } }),
    });
    this.runAfter(beatFriendWindowStyle.soundSeconds, () => audio.playSound('@main#url#reward_window_effect'));
  }

  private createContent(friendName: string): Node {
    const { content: size, background: place, text, friend: friendPlace, player: playerPlace } = beatFriendWindowStyle;
    const { hops, stepBack, leadingScale } = beatFriendWindowStyle;
    const content = new Node();
    content.setContentSize2(size);
    const background = new Sprite('@beatfriendwindow#url#background');
    background.setPosition(place.x, place.y);
    background.setScale(place.scale);
    content.addChild(background);
    const label = createParagraph(
      'messages:LevelFriendBeatWindow.text',
      FONTS.WINDOW_TEXT!,
      { width: text.width },
      { friendName },
    );
    label.setPosition(size.width / 2, text.y);
    content.addChild(label);
    const [friend, player] = [this.friend, quarvel.friends.getPlayer()].map((portrait) => new Racer(portrait));
    friend!.setPosition(friendPlace.x, friendPlace.y);
    friend!.setScale(leadingScale.least);
    friend!.runAction(sequence(delay(1.7), spawn(scaleTo(0.45, 1), moveBy(0.45, stepBack.x, stepBack.y))));
    player!.setPosition(playerPlace.x, playerPlace.y);
    const grow = ease(scaleTo(0.45, leadingScale.least), backOut);
    player!.runAction(sequence(delay(0.2), ...hops.map(({ seconds, ...hop }) => jumpBy(seconds, hop))));
    player!.runAction(
      sequence(
        delay(LANDING_SECONDS),
        grow,
        call(() => player!.celebrate()),
      ),
    );
    content.addChild(friend!);
    content.addChild(player!, 1);
    return content;
  }
}

/** A portrait that gets a cup when its player leads. */
class Racer extends Node {
  private readonly avatar: Avatar;

  constructor(portrait: Portrait) {
    super();
    this.avatar = new Avatar(portrait);
    this.setContentSize2(this.avatar.width, this.avatar.height);
    this.setAnchorPoint2();
    this.put(this.avatar);
  }

  celebrate(): void {
    const { cup: style, leadingScale } = beatFriendWindowStyle;
    const cup = new Sprite('@main#frame#levelstart_cup_1');
    cup.setPosition(style.x, style.y);
    cup.setScale(0);
    cup.opacity = 0;
    cup.runAction(spawn(ease(scaleTo(0.45, style.scale), backOut), fadeIn(0.45)));
    this.addChild(cup, 1);
    this.avatar.runAction(pulse(0.5, leadingScale.most / leadingScale.least));
  }
}
