import type { ByMode, Coordinate, Point } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';

/** Somebody who speaks in dialogues. Who has no looks of his own is drawn as the default person. */
export interface Person {
  position?: 'left' | 'right';
  /** His movement while he speaks. */
  animation?: string;
  /** His movement while he listens; the same one when not given. */
  idleAnimation?: string;
  styles?: PersonStyle;
}

export interface PersonStyle {
  /** The whole figure, and the small portrait. */
  json: string;
  minimalJson: string;
  /** The key of his name. */
  title?: string;
  width: number;
  height: number;
  /** From the side of the panel, and from its upper edge to the feet. */
  offsetX: number;
  offsetY: number;
}

export interface DialogueViewStyle {
  height: ByMode<number>;
  widthPadding: number;
  /** Between the panel and the lower edge of the screen. */
  offsetY: number;
  /** How far below the screen the panel starts, and how far it overshoots. */
  showUp: { y: number; offset: number };
  /** `offset` is measured from the panel's lower right corner. */
  button: { width: number; height: number; button_png: string; button_png_on: string; padding: Point; offset: Point };
  text: {
    alignment: 'left' | 'center';
    padding: { fromWallX: number; x: number; y: number };
    /** Points from the text to the speaker; "relative" puts it at his inner edge. */
    arrow: false | { img: string; y: Coordinate; offsetX: number | 'relative' };
  };
  font?: FontStyle;
  /** Everybody whom dialogues know by name. */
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
