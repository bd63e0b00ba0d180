import { expect, test } from 'vitest';
import { director } from '../../../engine';
import { play } from '../../../engine/testing/startEngine';
import { dressGame } from '../../../merge/styles/dressGame';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { ImageFont } from '../../ui/text/ImageFont';
import { LabelTTF } from '../../ui/text/LabelTTF';
import { TableView } from './TableView';

test('after overtaking, all amounts have the same size, and all names are the current ones', async () => {
  director.pause();
  const scene = await startToolkit({ width: 750, height: 1334, dress: dressGame });
  Object.assign(quarvel, { user: { id: 'me' } });
  const list = (mine: number) => {
    const players = [
      { id: 'a', amount: 3 },
      { id: 'b', amount: 1 },
      { id: 'me', amount: mine, player: true, notInTop: mine === 0 },
    ];
    return players
      .sort((a, b) => b.amount - a.amount)
      .map((row, index) => ({ ...row, name: row.id, place: index + 1 }));
  };
  const previous = list(0).map((row) => ({ ...row, name: 'Old' }));
  const view = new TableView(list(2), { kind: { prizes: [] }, previous });
  scene.addChild(view);
  play(4);
  const amounts = new Map<string, string>();
  view.runForAllChildren((node) => {
    if (!(node instanceof ImageFont || node instanceof LabelTTF)) return;
    const text = node.getString();
    expect(text).not.toBe('Old');
    if (/^\d$/.test(text)) amounts.set(text, node.scaleX.toFixed(2));
  });
  expect([...amounts.keys()].sort()).toEqual(['1', '2', '3']);
  expect(new Set(amounts.values()).size).toBe(1);
});
