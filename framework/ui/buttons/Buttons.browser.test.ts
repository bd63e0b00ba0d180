import { expect, test } from 'vitest';
import { director, Node } from '../../../engine';
import { add, play, startEngine } from '../../../engine/testing/startEngine';
import { Buttons } from './Buttons';

function createButton(): Node {
  const button = Object.assign(new Node(), { onMouseOver: () => {} });
  button.setContentSize(200, 100);
  button.setAnchorPoint(0.5, 0.5);
  return button;
}

test("buttons are spread over the window, the last one can't be removed, and the others close a gap", async () => {
  const scene = await startEngine(900, 300);
  const frame = new Node();
  frame.setContentSize(900, 300);
  const buttons = [createButton(), createButton(), createButton()];
  const row = new Buttons([buttons[0], undefined, new Node(), buttons[1], buttons[2]]);
  add(frame, row, 450, 50);
  scene.addChild(frame);
  director.step(0);
  const places = () => row.children.map((button) => Math.round(row.convertToWorldSpace(button.getCenterPos()).x));
  expect(places()).toEqual([170, 450, 730]);
  Buttons.remove(buttons[0]!);
  play(1);
  expect(places()).toEqual([310, 590]);
  Buttons.remove(buttons[2]!);
  play(1);
  Buttons.remove(buttons[1]!);
  play(1);
  expect(places()).toEqual([450]);
});

test('buttons have their full size after an appearance that was interrupted by another one', async () => {
  const scene = await startEngine(900, 300);
  const button = createButton();
  const row = new Buttons([button]);
  scene.addChild(row);
  row.onShow();
  director.step(0.1);
  row.onShow();
  play(1);
  expect(button.scaleX).toBe(1);
});
