import { type Batch, Container, type Instruction } from 'pixi.js';
import type { Node } from '../nodes/Node';
import { director } from '../time/director';
import { stage } from '../time/stage';

export interface DrawCall {
  /** The first node that the call draws. */
  node: Node;
  /**
   * Why the previous call couldn't draw it: another blend mode, too many textures, a step between such as a mask, or a
   * step that always draws by itself, such as a filter.
   */
  reason: { blendMode: string } | { textures: number } | { after: string } | { by: string };
  vertices: number;
}

/** A part of the renderer that executes one kind of its instructions. */
interface Pipe {
  execute?: (step: Instruction) => void;
}

const isBatch = (step?: Instruction): step is Batch => step?.renderPipeId === 'batch';

/** Draws a frame and returns its draw calls, in their order. Returns none with the canvas fallback renderer. */
export function recordDrawCalls(): DrawCall[] {
  const { scene, canvas } = director;
  const gl = canvas?.getContext('webgl2');
  if (!gl || !scene?.view.parentRenderGroup) return [];
  const nodes = mapViews(scene);
  const calls: DrawCall[] = [];
  let view: Container | null = null;
  let reason: DrawCall['reason'];
  let last: Instruction | undefined;

  // During this frame, own properties hide the methods of the renderer and of the graphics context.
  const pipes: Pipe[] = Object.values(scene.view.parentRenderGroup.instructionSet.renderPipes);
  for (const pipe of pipes) {
    const execute = pipe.execute?.bind(pipe);
    if (!execute) continue;
    pipe.execute = (step) => {
      // A filter draws the result of the previous calls.
      if (isBatch(step)) view = (step.elements[0] as unknown as { renderable: Container }).renderable;
      else if (step instanceof Container) view = step;
      reason = compare(step, last);
      last = step;
      execute(step);
      last = step;
    };
  }
  gl.drawElements = (mode, vertices, type, offset) => {
    while (view && !nodes.has(view)) view = view.parent;
    calls.push({ node: (view && nodes.get(view)) ?? scene, reason, vertices });
    WebGL2RenderingContext.prototype.drawElements.call(gl, mode, vertices, type, offset);
  };
  stage.isStale = true;
  director.step(0);
  for (const pipe of pipes) delete pipe.execute;
  delete (gl as Partial<WebGL2RenderingContext>).drawElements;
  return calls;
}

function compare(step: Instruction, last?: Instruction): DrawCall['reason'] {
  if (!isBatch(step)) return { by: step.renderPipeId };
  if (!isBatch(last) || step.action === 'startBatch') return { after: last?.renderPipeId ?? 'start' };
  return step.blendMode === last.blendMode ? { textures: last.textures.count } : { blendMode: step.blendMode };
}

function mapViews(scene: Node): Map<Container, Node> {
  const nodes = new Map<Container, Node>();
  scene.performRecursive((node) => {
    nodes.set(node.view, node);
    if (node.ownView) nodes.set(node.ownView, node);
  });
  return nodes;
}
