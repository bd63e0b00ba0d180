import { director, Label, listenKeyboard, listenTouch, type Node, Sprite, type Touch } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { processVirtualJson } from '../../resources/virtualLinks';
import { TOP_TO_BOTTOM } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import { runningContent } from '../scene/SceneContent';
import { Spine } from '../spine/Spine';
import { generateOnlyText } from '../text/generateOnlyText';
import { generateTTFText } from '../text/generateTTFText';
import type { DebugNode } from './DebugNode';
import { findNodesAt } from './findNodesAt';
import { logOrigins } from './logOrigins';
import { type BorderText, NodeEditor } from './NodeEditor';
import { toggleDrawCalls } from './toggleDrawCalls';
import { watchGpu } from './watchGpu';

/** Before all nodes. */
const FIRST = -100;
const LAST = 2;
const FONT_SIZES = Array.from({ length: 15 }, (_, index) => 15 + 5 * index);

const editors: NodeEditor[] = [];
let lastSelected: DebugNode | undefined;

/**
 * Tools for layouts, on pages of the development server with `?debug` in their address. Ctrl and a click select a node,
 * shift and a click select further ones, and the arrow keys change them (see `NodeEditor`). Delete removes the selected
 * nodes. "c" and a click copy a unit. Ctrl with "q" shows the draw calls, and ctrl with "y" hides all texts. The
 * browser's console has `debugTools`, and the selected node as `debug`.
 */
export function installDebugTools(): void {
  watchGpu();
  listenTouch(FIRST, { onBegan: handleTouch });
  listenKeyboard(LAST, { onPressed: runCommand });
  const { keyboardController } = quarvel;
  const { returnAction } = keyboardController;
  keyboardController.returnAction = () => {
    if (editors.length > 0) deselect();
    else returnAction();
  };
  const resetPlacements = () => quarvel.placements.resetAllPlacements();
  Object.assign(window, {
    debugTools: {
      resetPlacements,
      select,
      deselect,
      previewRes,
      checkFonts,
      NodeEditor,
      Spine,
      /** Set it to true to keep purchases unconfirmed, so that their recovery can be tried. */
      compensateCheck: false,
    },
  });
}

const isPressed = (key: string) => quarvel.keyboardController.isPressed(key);

function handleTouch(touch: Touch): boolean {
  // The level editor has its own selection.
  if (quarvel.config.wysiwygMode) return false;
  const isForTools = ['c', 'Control', 'Shift'].some(isPressed);
  const nodes = isForTools && director.scene ? findNodesAt(director.scene, touch, { withFigures: isPressed('a') }) : [];
  if (isPressed('c')) {
    const unit = nodes.findLast(({ onCopyPressed }) => onCopyPressed);
    unit?.onCopyPressed?.();
    return Boolean(unit);
  }
  const node = nodes.at(-1);
  if (!node || isPressed('Control')) deselect();
  if (node) select(node);
  return Boolean(node);
}

/** Selects a node. `debugTools.select(debug, { showZOrder: true })` chooses the text of its border. */
function select(node: Node, { noResLinks, ...border }: SelectOptions = {}): void {
  Object.assign(window, { debug: node });
  if (lastSelected !== node) lastSelected?.unselect?.();
  lastSelected = node;
  const parents: string[] = [];
  for (let parent: Node | undefined = node; parent; parent = parent.parent) parents.push(parent.constructor.name);
  console.log(parents.join('->'));
  if (!noResLinks) logOrigins(node);
  editors.push(new NodeEditor(node, border));
}

interface SelectOptions extends BorderText {
  /** True to leave out the links to the node's resources. */
  noResLinks?: boolean;
}

function deselect(): void {
  Object.assign(window, { debug: undefined });
  for (const editor of editors.splice(0)) editor.remove();
}

function runCommand(key: string): void {
  if (key === 'q' && isPressed('Control')) toggleDrawCalls();
  if (key === 'y' && isPressed('Control')) toggleTexts();
  if (key !== 'Delete') return;
  const nodes = editors.map(({ node }) => node);
  deselect();
  for (const node of nodes)
    if (node.onDeletePressed) node.onDeletePressed();
    else node.removeFromParent();
}

function toggleTexts(): void {
  const texts: Label[] = [];
  director.scene?.performRecursive((node) => {
    if (node instanceof Label) texts.push(node);
  });
  const areVisible = texts.some(({ visible }) => visible);
  for (const text of texts) text.visible = !areVisible;
}

/** Shows an image or an animation by its link or path, for example `previewRes('@dialogues#json#king_json')`. */
function previewRes(link: string): void {
  const path = (link.includes('#json#') && processVirtualJson(link)) || link;
  if (/\.(png|jpg)$/.test(path) || link.includes('#frame#') || link.includes('#url#')) show(new Sprite(link));
  if (!/json$/.test(path)) return;
  quarvel.bundleLoader.loadBundles(Spine.listBundles(path), {
    onSuccess: () => {
      const spine = new Spine(link);
      const animations = Object.keys(spine.data.animations ?? {});
      const [skin] = Spine.getSkins(link);
      if (skin) spine.setSkin(skin);
      if (animations[0]) spine.setAnimation(0, animations[0], true);
      console.log(animations);
      show(spine);
    },
  });
}

/** Compares the letter images of a font with its texts, at all sizes: `checkFonts({ name: 'default' })`. */
function checkFonts(font: FontStyle): void {
  const rows = FONT_SIZES.map((size) => {
    const style = { ...font, size };
    return new Layout([generateOnlyText('1235', style), generateTTFText('1235', style)], { margin: 5 });
  });
  show(new Layout(rows.reverse(), { direction: TOP_TO_BOTTOM, margin: 5 }));
}

function show(node: Node): void {
  const content = runningContent()!;
  content.put(node, {}, 100);
  select(node);
}
