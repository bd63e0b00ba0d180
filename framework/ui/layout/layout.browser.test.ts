import { expect, test } from 'vitest';
import { Node } from '../../../engine';
import { AsyncChild } from './AsyncChild';
import { GridLayout } from './GridLayout';
import { Layout } from './Layout';

function box(width: number, height = width): Node {
  const node = new Node();
  node.setContentSize(width, height);
  node.setAnchorPoint(0.5, 0.5);
  return node;
}

test('a row keeps its size when it is arranged again, and shrinks with its nodes', () => {
  const nodes = [box(40), box(40)];
  const row = new Layout(nodes, { padding: { x: 10, y: 20 } });
  const before = [row.height, ...nodes.map(({ y }) => y)];
  row.reshape().reshape();
  expect([row.height, ...nodes.map(({ y }) => y)]).toEqual(before);
  for (const node of nodes) node.setContentSize(20, 20);
  expect(row.reshape().height).toBe(60);
});

test('content that arrives late makes room in a row and in a grid', () => {
  for (const create of [(nodes: Node[]) => new Layout(nodes), (nodes: Node[]) => new GridLayout(nodes)]) {
    const late = new AsyncChild();
    const parent = create([late, box(10)]);
    late.reshape(box(100));
    expect(Math.max(parent.width, parent.height)).toBe(110);
  }
});
