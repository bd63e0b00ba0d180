/*
 * Measures how tall the texts of the game appear on the screen in one language. It reads the
 * counters first, then opens one window after another, waits until it is initialized, reads it and
 * removes it before the next. Findings are collected in a set, so the same text with the same
 * height is reported once for a window.
 */
import type { Node } from '../../engine';
import type { ImageFont } from '../../framework/ui/text/ImageFont';
import type { LabelTTF } from '../../framework/ui/text/LabelTTF';
import type { Window } from '../../framework/ui/window/Window';
import type { WindowCall } from './everyWindow';

interface Reading {
  calls: WindowCall[];
  language: string;
  /**
   * Limit for the height in pixels of the page, not for the font size. A text of exactly this
   * height passes.
   */
  smallest: number;
}

/** Runs in the page. Returns all texts of the counters and of each window that are too small. */
export async function findTiny({ calls, language, smallest }: Reading): Promise<string[]> {
  const { windows, scenes, settings } = quarvel;
  settings.language = language;
  await new Promise<void>((resolve) => Messages.preload(language, resolve));
  const scene = scenes.runningScene()!;
  const tiny = new Set<string>();
  const read = (name: string, root: Node, { window: frame, windowScale = 1 }: Partial<Window> = {}) =>
    root.runForAllChildren((node) => {
      const label = node as LabelTTF | ImageFont;
      const text = label.getString?.();
      if (!text) return;
      // The size of an image font includes the node's scale. The frame's own scale is still growing.
      let size = label.getFontSize() * ('text' in label ? label.scaleX : 1);
      let isGrowing = node.scaleX < 1 && node.numberOfRunningActions > 0;
      for (let at = node.parent; at && at !== root.parent; at = at.parent) {
        size *= at === frame ? windowScale : at.scaleX;
        // A node that is still scaling up would be measured too small, so texts in it are skipped.
        isGrowing ||= at !== frame && at.scaleX < 1 && at.numberOfRunningActions > 0;
      }
      // Converts scene units to pixels: a size of 20 in a scene 1000 wide, on a page 500 wide,
      // gives 0.7 * 20 * 500 / 1000 = 7.
      const height = (0.7 * size * innerWidth) / scene.width;
      if (!isGrowing && height < smallest) tiny.add(`${language} ${name}: ${text} (${height.toFixed(1)})`);
    });
  read('counters', scene.upMenuBar!);
  for (const [name, ...args] of calls) {
    windows.open(name, ...args);
    const window = windows.currentWindow() as Window;
    while (!window.initializedSuccess) await new Promise((resolve) => setTimeout(resolve, 10));
    read(name, window, window);
    // Loops over a copy, so that deleting windows can't disturb the loop.
    for (const open of [...windows.list]) {
      windows.delete(open);
      open.removeFromParent();
    }
  }
  return [...tiny];
}
