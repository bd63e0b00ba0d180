import { Node, Sprite } from '../../engine';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import type { FontStyle } from '../core/styles/FontStyle';
import { styleTable } from '../core/styles/styles';
import { toArray } from '../core/toArray';
import { formatUnlimitedLives } from '../data/rewards/formatUnlimitedLives';
import { rewardIcons } from '../data/rewards/getDisplayData';
import { isPayable } from '../data/rewards/payable';
import type { Duration, Reward, UnitReward } from '../data/rewards/Reward';
import { bundles } from '../resources/bundles';
import { ALIGN_CENTER, ALIGN_START, type Direction, HORIZONTAL, TOP_TO_BOTTOM } from '../ui/layout/arrangeWithMargins';
import { createBox } from '../ui/layout/createBox';
import { fitToBox } from '../ui/layout/fitToBox';
import { Layout } from '../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../ui/spine/createPicture';
import { generateOnlyText } from '../ui/text/generateOnlyText';
import { generateTTFText } from '../ui/text/generateTTFText';
import { createCheckMark } from './createCheckMark';
import { createTicket } from './createTicket';
import { RewardEntry, type RewardEntryStyle } from './RewardEntry';
import { rewardsInGame } from './reward/rewardsInGame';

addFonts({ REWARDS_LIST_TEXT: { size: 40, color: COLORS.COLOR_BROWN } });

export const rewardsListStyle = styleTable('RewardsListComponent', {
  /** Distance between the rows, and between the rewards of a row. */
  margin: 30,
  amountInRow: 3,
  /** The hint is a booster with the image of gold in other places. */
  boosters: { icons: { ...rewardIcons, 3: 'hint_icon_png' } as typeof rewardIcons },
  gun: {
    width: 160,
    height: 140,
    picture: { json: '@boosters#json#gun_animation_json', image: '@reward_icons#frame#gun_icon' } as PictureStyle,
  },
  /** The hero in the current clothes. */
  wardrobe: {
    width: 170,
    height: 170,
    picture: { json: '@hero#json#hero_json', image: '@reward_icons#frame#hat' } as PictureStyle,
  },
  /** Size of a hero's animation. */
  hero: { width: 200, height: 250 },
  /** Size of unit images; small ones are enlarged up to `maxScale`. */
  unit: { width: 140, height: 140, maxScale: 1.6 },
  /** Size of boosters and stars, whose images are half as large as the others. */
  small: { width: 115, height: 115, maxScale: 1.8 },
});

export interface RewardsListOptions {
  font?: FontStyle;
  amountInRow?: number;
  /** Largest number of rows. Rows get longer instead. */
  maxRows?: number;
  /** Distance between the rewards of a row. */
  margin?: number;
  /** True for columns of equal width. By default, each is as wide as its reward. */
  hasEqualColumns?: boolean;
  /** Direction of a row; to the right by default. */
  direction?: Direction;
  /** Alignment across the row: one of the `ALIGN_` constants. */
  align?: 1 | 2 | 3;
  /** True to show amounts as text, also in fonts that have images of the digits. */
  onlyText?: boolean;
  /** Above the rewards, or with `HORIZONTAL` at the start of the first row. */
  title?: string | { text: string; font?: FontStyle; direction?: Direction };
  /** Images that replace the default ones, by kind. */
  icons?: Partial<Record<keyof Reward, string>>;
  iconScale?: number;
  /** True to list units by name, without images. */
  noImage?: boolean;
  /** Style of the entries. The prefix of amounts is "x" by default; boosters always have it. */
  reward?: RewardEntryStyle & { amountPrefix?: string };
}

/** The kinds with their images, in the order in which they are displayed and paid. */
const kinds = {
  boosters: '',
  gold: 'reward_gold_png',
  exp: 'reward_exp_png',
  unlimitedLives: 'life_unlim',
  battlePass: '',
  coins: 'reward_coin_png',
  rubies: 'reward_gold_png',
  energy: 'reward_energy_png',
  wands: 'reward_wand_png',
  worker: 'reward_worker_png',
  unit: '',
  lives: 'reward_energy_png',
  stars: 'stars_png',
  gun: '',
  wardrobe: '',
  herolevels: '',
} satisfies Partial<Record<keyof Reward, string>>;
type Kind = keyof typeof kinds;

/** Returns the bundles with the animations of a reward, as far as the game has them. */
export function listRewardBundles({ battlePass, gun, wardrobe, herolevels }: Reward): string[] {
  const needed = { battle_pass: battlePass, boosters: gun, hero: wardrobe, heroes: herolevels };
  return Object.entries(needed).flatMap(([name, reward]) => (reward && bundles[name] ? [name] : []));
}

/** Shows a reward as rows of images with amounts. When it is paid, each part flies from its entry. */
export class RewardsListComponent extends Node {
  /** All entries, including a second one of the same unit. Units without images have none. */
  readonly list: readonly RewardEntry[];
  /** The entries by key, for example `unit_wheat_2` or `boosters_0`. */
  readonly targets: Readonly<Record<string, RewardEntry>>;
  /** The entries and the names of units, as they are displayed. */
  private readonly items: readonly Node[];
  readonly title?: Node;

  constructor(
    readonly reward: Reward,
    private readonly options: RewardsListOptions = {},
  ) {
    super();
    this.items = (Object.keys(kinds) as Kind[]).flatMap((kind) => this.createItems(kind));
    this.list = this.items.filter((item) => item instanceof RewardEntry);
    this.targets = Object.fromEntries(this.list.map((entry) => [entry.key, entry]));
    const title = typeof options.title === 'string' ? { text: options.title } : options.title;
    this.title = title && generateTTFText(title.text, title.font ?? this.font);
    const content = this.arrange();
    this.setContentSize2(content.width, content.height);
    this.setAnchorPoint2();
    this.put(content);
  }

  private get font(): FontStyle {
    return this.options.font ?? FONTS.REWARDS_LIST_TEXT!;
  }

  /** An amount of 0 is shown too, so that players see what was possible. */
  private createItems(kind: Kind): Node[] {
    const { reward } = this;
    if (reward[kind] === undefined || !isPayable(kind)) return [];
    switch (kind) {
      case 'boosters':
        return Object.entries(reward.boosters!)
          .filter(([, amount]) => amount !== 0)
          .map(([id, amount]) =>
            this.createEntry(`boosters_${id}`, amount, createBooster(id), this.write(`x${amount}`)),
          );
      case 'unit':
        return toArray(reward.unit!).map((unit) => {
          if (this.options.noImage) return this.writeUnit(unit);
          const image = createUnitImage(unit);
          return this.createEntry(`unit_${unit.code}_${unit.stage}`, unit, image, this.writeAmount(unit.amount ?? 1));
        });
      case 'battlePass': {
        const ticket = createTicket(reward.battlePass!.type);
        return [this.createEntry(kind, reward.battlePass, ticket, this.write('messages:BattlePassProduct.Title'))];
      }
      case 'gun':
      case 'wardrobe':
        return [this.createEntry(kind, reward[kind], createFigure(kind))];
      case 'herolevels':
        return reward.herolevels!.map(([hero, level]) =>
          this.createEntry(`herolevels_${hero}`, level, createHero(hero), this.write(String(level))),
        );
      case 'unlimitedLives':
        return [this.createDuration(kind, reward.unlimitedLives!)];
      case 'worker': {
        const worker = reward.worker!;
        if (typeof worker === 'string' || 'title' in worker) return [this.createDuration(kind, worker)];
        return [this.createEntry(kind, worker, this.createIcon(kind), createCheckMark())];
      }
      default:
        return [this.createEntry(kind, reward[kind], this.createIcon(kind), this.writeAmount(reward[kind]!))];
    }
  }

  private createDuration(kind: Kind, duration: Duration): RewardEntry {
    const formatted = formatUnlimitedLives(duration);
    return this.createEntry(kind, formatted, this.createIcon(kind), this.write(formatted.title));
  }

  private createEntry(key: string, reward: unknown, icon: Node, text?: Node): RewardEntry {
    const { iconScale, reward: style } = this.options;
    if (iconScale) icon.setScale(iconScale * icon.scaleX);
    return new RewardEntry({ key, reward, icon, text }, style);
  }

  private createIcon(kind: Kind): Node {
    const icon = new Sprite(this.options.icons?.[kind] ?? findIcon(kind));
    if (kind === 'stars') fitToBox(icon, rewardsListStyle.small);
    return icon;
  }

  private writeUnit(unit: UnitReward): Node {
    const { amount = 1 } = unit;
    return this.write(`${rewardsInGame.nameUnit(unit)}${amount > 1 ? ` ${this.getAmountText(amount)}` : ''}`);
  }

  private writeAmount(amount: number): Node {
    return this.write(this.getAmountText(amount));
  }

  private getAmountText(amount: number): string {
    return `${this.options.reward?.amountPrefix ?? 'x'}${amount}`;
  }

  private write(text: string): Node {
    const write = this.options.onlyText ? generateOnlyText : generateTTFText;
    return write(text, this.font);
  }

  private arrange(): Layout {
    const { title: label, options } = this;
    const { title, maxRows = Number.POSITIVE_INFINITY } = options;
    const margin = options.margin || rewardsListStyle.margin;
    const isInRow = typeof title === 'object' && title.direction === HORIZONTAL;
    // Aligns the amounts below images of different heights.
    const { align = options.reward?.direction === HORIZONTAL ? ALIGN_CENTER : ALIGN_START } = options;
    const entries = options.hasEqualColumns ? equalizeWidths(this.items) : this.items;
    const items = label && isInRow ? [label, ...entries] : entries;
    const rows: Node[] = label && !isInRow ? [label] : [];
    const amountInRow = Math.max(
      options.amountInRow || rewardsListStyle.amountInRow,
      Math.ceil(items.length / maxRows),
    );
    for (let start = 0; start < items.length; start += amountInRow)
      rows.push(new Layout(items.slice(start, start + amountInRow), { margin, align, direction: options.direction }));
    return new Layout(rows, { direction: TOP_TO_BOTTOM, margin: rewardsListStyle.margin });
  }
}

function equalizeWidths(nodes: readonly Node[]): Node[] {
  const width = Math.max(...nodes.map((node) => node.width));
  return nodes.map((node) => createBox({ width, height: node.height }, node));
}

function findIcon(kind: Kind): string {
  // Games with levels can have hearts among their own images. In the others, lives are energy.
  const hearts = kind === 'lives' ? ['life_reward_png', 'level_failed_heart_png'] : [];
  const heart = hearts.find((name) => bundles.main?.frames[name]);
  return heart ? `@main#frame#${heart}` : `@reward_icons#frame#${kinds[kind]}`;
}

function createUnitImage(unit: UnitReward): Node {
  const image = rewardsInGame.createUnitImage(unit);
  fitToBox(image, rewardsListStyle.unit);
  return image;
}

function createFigure(kind: 'gun' | 'wardrobe'): Node {
  const { picture, ...size } = rewardsListStyle[kind];
  const figure = createPicture(picture)!;
  fitToBox(figure, size);
  return figure;
}

function createHero(hero: string): Node {
  const figure = createPicture({ json: `@heroes#json#${hero.toUpperCase()}_hero_spine_json` }) ?? new Node();
  fitToBox(figure, rewardsListStyle.hero);
  return figure;
}

function createBooster(id: string): Node {
  const name = rewardsListStyle.boosters.icons[id];
  if (!name) return new Sprite();
  const icon = new Sprite(`@reward_icons#frame#${name}`);
  fitToBox(icon, rewardsListStyle.small);
  return icon;
}
