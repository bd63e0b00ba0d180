import { expect, test } from 'vitest';
import type { Node } from '../../../../engine';
import { dressGame } from '../../../../merge/styles/dressGame';
import type { Flags } from '../../../data/Flags';
import { quarvel } from '../../../quarvel';
import { startToolkit } from '../../../ui/testing/startToolkit';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { BattlePassRewardIcon } from './BattlePassRewardIcon';

test('where the platform doubles rewards, the track shows what is paid', async () => {
  await startToolkit({ width: 1334, height: 750, bundles: ['battle_pass'], dress: dressGame });
  quarvel.flags = { doubleRewards: true } as Flags;
  const [icon] = BattlePassRewardIcon.createIconsFromRewardsList({ gold: 10 }, { level: 0, premium: false });
  const texts: unknown[] = [];
  icon!.runForAllChildren((node: Node) => void texts.push((node as Partial<LabelTTF>).getString?.()));
  expect(texts).toContain('x20');
});
