import { goldCoin } from '../../skeletons/effects/lights';
import { art, makeSideIcons, small } from '../../skeletons/icons';
import type { Draw } from '../../skeletons/rig/figure';
import type { BundleSource } from '../../source';
import { drawPriceTag } from './priceTag';
import { gardenTools } from './tools';

const trophy = small(art('trophy', 56), 28, 20);
const tag = small(drawPriceTag, 27, 24, 0.5);
const heart: Draw = art('red-heart', 104);

/** Side bar icons of the missions. */
export const missionIcons: BundleSource = {
  bundle: 'mission_icons',
  skeletons: makeSideIcons({
    magic_tournament_json: [art('four-leaf-clover', 104), trophy],
    rose_tournament_json: [art('gem-stone', 104), trophy],
    tulpan_tournament_json: [art('popcorn', 104), trophy],
    letter_tournament_json: [art('candy', 104), trophy],
    treasuresearch_json: [small(art('tulip', 84), -4, -14), small(gardenTools, 8, 18, 0.62)],
    stickerscollection_json: [art('closed-book', 104), small(art('glowing-star', 56), 22, 20)],
    lantern_icon_json: [art('red-paper-lantern', 110)],
    wardrobe_icon_json: [art('dress', 108), small(art('womans-hat', 52), 26, 22)],
    daily_level_json: [art('tear-off-calendar', 104), small(art('glowing-star', 56), 24, 22)],
    favorite_sale_icon_json: [art('wrapped-gift', 104), tag],
    lives_sale_icon_json: [heart, tag],
    lives_sale_json: [heart, tag],
    boosters_sale_icon_json: [art('rainbow', 106), tag],
    coins_sale_icon_json: [small(goldCoin, 0, 0, 1.9), tag],
    slot_machine_json: [art('slot-machine', 104)],
    bonus_world_valentines_icon_json: [art('love-letter', 104)],
    bonus_world_easter_icon_json: [art('nest-with-eggs', 108)],
    bonus_world_summer_icon_json: [art('beach-with-umbrella', 106)],
  }),
};
