/*
 * Draws the images of a support chat: wallpaper, header, input field, message bubbles, delivery
 * marks and round buttons. Small helpers return SVG fragments in the coordinates of their picture,
 * and the list at the end binds them to keys and sizes. A sent message gets one tick; a read one
 * gets two, shifted by 8, in blue. Only the wallpaper is marked as bleeding.
 */
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { boxOf, inset, plate, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { buttonColours, roundButton } from './controls';
import { picture } from './picture';
import { things } from './things';

/**
 * Draws a path as an open line with round ends and joints. The line reaches half its width beyond
 * the path, so paths must keep that distance from the picture's edge.
 */
const stroke = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * The first shape in the line colour shows as an outline around the second. Its radius of 30 less
 * the inset of 3 gives the inner 27, and the larger 7 makes the outline heavier on one side.
 */
const bubble = (light: string, dark: string, line: string) =>
  rounded(boxOf(96, 96), 30, line) + rounded(inset(boxOf(96, 96), 3, 7), 27, vertical(light, dark));

/** Small marks below the player's messages: waiting, arrived, read. */
const tick = (x: number, color: string) => stroke(`M${x} 13L${x + 5} 19L${x + 14} 7`, color, 3.4);
/**
 * The hands start at the top, meet near the centre at 14, 13 and end at the lower right. With its
 * stroke the circle has an outer radius of 10.5, which fits the 28 by 26 picture.
 */
const clock = `<circle cx="14" cy="13" r="9" fill="none" stroke="#8a9a72" stroke-width="3"/>${stroke('M14 8V13L17 15', '#8a9a72', 3)}`;

/**
 * The stroke has the fill's colour, so it only rounds the corners and adds 2 on each side. The
 * coordinates suit a round button centred at 55, 55.
 */
const plane = (color: string) =>
  `<path d="M36 34L84 55L36 76L43 58L62 55L43 52Z" fill="${color}" stroke="${color}" stroke-width="4" stroke-linejoin="round"/>`;
/**
 * Points left: two lines meet at 40, 54, and the shaft starts at 42 so that its round end stays
 * inside the head.
 */
const arrow = stroke('M60 34L40 54L60 74M42 54H74', '#ffffff', 11);

/** A faint pattern of circles. */
const wallpaper = () =>
  `<rect width="160" height="160" fill="#cdeefa"/>` +
  [
    [40, 44, 34],
    [120, 116, 26],
  ]
    .map(
      ([x, y, size]) =>
        `<g opacity=".55"><rect x="${x! - size! / 2}" y="${y! - size! / 2}" width="${size}" height="${size! * 0.72}" rx="${size! * 0.26}" fill="#e4f7fd"/>` +
        `<path d="M${x! - size! * 0.2} ${y! + size! * 0.18}v${size! * 0.26}l${size! * 0.26} ${-size! * 0.26}Z" fill="#e4f7fd"/></g>`,
    )
    .join('');

/** Images of the chat with the support team. */
export const chatPictures: BundleSource[] = [
  {
    bundle: 'chat',
    pictures: [
      { ...picture('window_bg_png', 160, 160, wallpaper), bleeds: true },
      picture('header_png', 96, 130, () =>
        plate(boxOf(96, 130), { radius: 0, shade: palette.blue, edge: palette.blueEdge, edgeHeight: 9 }),
      ),
      picture(
        'input_png',
        96,
        96,
        () =>
          rounded(boxOf(96, 96), 0, palette.line) +
          `<rect y="4" width="96" height="92" fill="${vertical(...palette.panel)}"/>`,
      ),
      picture(
        'text_box_png',
        96,
        96,
        () => rounded(boxOf(96, 96), 34, '#cfa970') + rounded(inset(boxOf(96, 96), 4), 30, '#fffdf6'),
      ),
      picture('white_bubble_png', 96, 96, () => bubble('#ffffff', '#f4f8fb', '#a9c9d8')),
      picture('green_bubble_png', 96, 96, () => bubble('#e9fbcf', '#d5f3b0', '#93bd66')),
      picture(
        'gift_bg_png',
        96,
        96,
        () => rounded(boxOf(96, 96), 26, '#e0b56f') + rounded(inset(boxOf(96, 96), 3), 23, vertical(...palette.panel)),
      ),
      picture('gift_check_png', 64, 64, () => things.check(32, 32, 60)),
      picture('check_pending_png', 28, 26, () => clock),
      picture('check_sent_png', 28, 26, () => tick(7, '#8a9a72')),
      picture('check_read_png', 28, 26, () => tick(3, '#2a86d8') + tick(11, '#2a86d8')),
      picture('back_icon_png', 110, 110, () => roundButton(55, 55, 106, buttonColours.blue, arrow)),
      picture('send_on_png', 110, 110, () => roundButton(55, 55, 106, buttonColours.green, plane('#ffffff'))),
      picture('send_off_png', 110, 110, () => roundButton(55, 55, 106, buttonColours.grey, plane('#f3f5f8'))),
    ],
  },
];
