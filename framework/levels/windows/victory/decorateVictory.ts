import { type Node, type Placement, Sprite } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { popIn } from '../../../ui/effects/popIn';
import { createPicture } from '../../../ui/spine/createPicture';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { type ByDifficulty, byDifficulty } from '../../episodes/byDifficulty';
import type { Level } from '../../episodes/Level';

addFonts({ VICTORY_STAR_AMOUNT_TEXT: { ...FONTS.TEXT!, size: 48 } });

/** Positions on the window's frame. */
export const victoryDecorationsStyle = styleTable('VictoryWindowDecorations', {
  confetti: { x: { align: 'center' }, y: { align: 'center' } },
  bonusRound: { x: { align: 'left', dx: 40 }, y: { align: 'top', dy: -50 } },
  dailyCup: { x: { align: 'left', dx: 50 }, y: { align: 'top', dy: -50 } },
  flyStar: { x: { align: 'right', dx: -50 }, y: { align: 'top', dy: -50 } },
} satisfies Record<string, Placement>);

/** Animations of the star that flies to the window. */
export const flyStarStyle = styleTable('FlyStar', {
  animations: { regular: { open: 'open', idle: 'idle' } } as ByDifficulty<{ open: string; idle: string }>,
});

/** The hero stands beside the title. */
const HERO_SCALE = 0.45;

interface Decoration {
  /** By default, all levels have it. */
  suits?: (level: Level) => boolean;
  create: (level: Level) => Node | undefined;
}

/** Decorations that only some levels and games have. */
const decorations: Record<keyof typeof victoryDecorationsStyle, Decoration> = {
  confetti: {
    create: () => createPicture({ json: '@victorywindow#json#confetti_json', open: 'animation', idle: false }),
  },
  bonusRound: {
    suits: ({ episode }) => episode.isBonusRound(),
    create: () => {
      const hero = createPicture({ json: '@hero#json#hero_json', idle: 'bonus' });
      hero?.setScale(HERO_SCALE);
      return hero;
    },
  },
  dailyCup: {
    suits: ({ episode }) => episode.isDailyCup(),
    create: () => new Sprite('@victorywindow#frame#daily_cup_icon'),
  },
  flyStar: { suits: (level) => level.isRegular() && earnsStars(), create: createFlyStar },
};

/** Adds the decorations of the level and the game to the frame of the victory window. */
export function decorateVictory(frame: Node, level: Level): void {
  for (const [name, { suits, create }] of Object.entries(decorations)) {
    if (suits?.(level) === false) continue;
    const node = create(level);
    if (!node) continue;
    frame.addChild(node, 10);
    node.setPositionRound(victoryDecorationsStyle[name as keyof typeof decorations]);
  }
}

/** Games in which players spend stars on the house around the levels. */
const earnsStars = () => quarvel.metha.getType() === Metha.HOMEFIX || gameHas('flyingStar');

/** Hard levels give three stars. */
function createFlyStar(level: Level): Node | undefined {
  const animations = byDifficulty(level, flyStarStyle.animations);
  const star = createPicture({ json: '@victorywindow#json#victory_star', ...animations });
  if (!star || !level.isHard()) return star;
  const amount = generateTTFText('x3', FONTS.VICTORY_STAR_AMOUNT_TEXT!);
  amount.setPosition(star.width / 2, 0);
  popIn(amount, { delay: 2.4 });
  star.addChild(amount);
  return star;
}
