import type { ByMode, Coordinate, Placement, Point } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';

/** A character in dialogues. Missing styles are taken from the default person. */
export interface Person {
  position?: 'left' | 'right';
  /** Animation while speaking. */
  animation?: string;
  /** Animation while listening; `animation` by default. */
  idleAnimation?: string;
  styles?: PersonStyle;
}

export interface PersonStyle {
  /** Animation files of the whole figure and of the small portrait. */
  json: string;
  minimalJson: string;
  /** Message key of the name. */
  title?: string;
  width: number;
  height: number;
  /** Distance from the panel's side, and from its upper edge to the feet. */
  offsetX: number;
  offsetY: number;
  /** Replace the offsets in portrait mode. */
  mobileOffsetX?: number;
  mobileOffsetY?: number;
  /** Replace the scales of `dialoguePersonViewStyle`; `mobileScale` is for portrait mode. */
  scale?: number;
  mobileScale?: number;
  /** Position of the animation in the person's box; by default, the feet are at the bottom. */
  jsonPos?: Placement;
}

export interface DialogueViewStyle {
  height: ByMode<number>;
  widthPadding: number;
  /** Distance between the panel and the lower edge of the screen. */
  offsetY: number;
  /** Initial distance below the screen, and the overshoot of the slide. */
  showUp: { y: number; offset: number };
  /** `offset` is relative to the panel's lower right corner. */
  button: { width: number; height: number; button_png: string; button_png_on: string; padding: Point; offset: Point };
  text: {
    alignment: 'left' | 'center';
    padding: { fromWallX: number; x: number; y: number };
    /** Points from the text to the speaker; "relative" places it at the speaker's inner edge. */
    arrow: false | { img: string; y: Coordinate; offsetX: number | 'relative'; zOrder?: number };
  };
  font?: FontStyle;
  persons: Record<string, Person> & { default: Required<Person> };
}

export const dialogueViewStyle = styleTable<DialogueViewStyle>('DialogueView', {
  height: 280,
  widthPadding: 0,
  offsetY: 20,
  showUp: { y: 100, offset: 75 },
  button: {
    width: 200,
    height: 80,
    button_png: '@buttons_main#frame#small_green_button',
    button_png_on: '@buttons_main#frame#small_green_button_on',
    padding: { x: 20, y: 5 },
    offset: { x: -230, y: 20 },
  },
  text: { alignment: 'left', padding: { fromWallX: 50, x: 50, y: 40 }, arrow: false },
  persons: {
    default: {
      position: 'left',
      animation: 'animation',
      idleAnimation: 'animation',
      styles: {
        json: '@dialogues#json#default_json',
        minimalJson: '@dialogues_minimal#json#dialogue_minimal_json',
        width: 350,
        height: 300,
        offsetX: 25,
        offsetY: 0,
      },
    },
  },
});
