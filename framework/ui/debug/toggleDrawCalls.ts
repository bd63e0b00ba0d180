import { Label, type Node, Sprite } from '../../../engine';
import { type DrawCall, recordDrawCalls } from '../../../engine/debug/recordDrawCalls';
import { Border } from './Border';

let borders: Border[] = [];

/** Logs the draw calls of a frame and marks the nodes that begin them. Called again, it removes the marks. */
export function toggleDrawCalls(): void {
  if (borders.length === 0) showDrawCalls();
  else for (const border of borders.splice(0)) border.remove();
}

function showDrawCalls(): void {
  const calls = recordDrawCalls();
  const numbers = new Map<Node, number[]>();
  for (const [number, call] of calls.entries()) {
    numbers.set(call.node, [...(numbers.get(call.node) ?? []), number]);
    console.log(`${number}\t${describe(call)}`);
  }
  console.log(`${calls.length} draw calls`);
  console.log(`${calls.reduce((sum, { vertices }) => sum + vertices, 0)} vertexes`);
  borders = [...numbers].map(([node, list]) => new Border(node, list.join(', ')));
}

function describe({ node, reason }: DrawCall): string {
  const content = node instanceof Label ? node.text : node instanceof Sprite ? node.spriteFrameName : node.name;
  return `${node.constructor.name} ${content} drawInfo - ${JSON.stringify(reason)}`;
}
