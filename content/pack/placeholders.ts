import type { BundleSource, Picture, SkeletonSource } from '../source';
import type { Missing } from './findMissing';
import type { Maker } from './Maker';

/** Creates conspicuous placeholders, so that the game runs while its art is missing. */
export function placeholders(missing: readonly Missing[]): Maker {
  const sources = new Map<string, BundleSource>();
  for (const { bundle, kind, key, animations } of missing) {
    const source = sources.get(bundle) ?? { bundle, pictures: [], images: [], sounds: [], skeletons: [], jsons: {} };
    sources.set(bundle, source);
    if (kind === 'picture') source.pictures!.push(crossedBox(key));
    if (kind === 'image') source.images!.push(crossedBox(key));
    if (kind === 'sound') source.sounds!.push({ key, samples: () => new Float32Array(4000) });
    if (kind === 'document') source.jsons![key] = () => ({});
    if (kind === 'skeleton') source.skeletons!.push(breathingBox(key, animations ?? []));
  }
  return { folder: 'content/pack', bundles: [...sources.values()] };
}

const crossedBox = (key: string): Picture => ({
  key,
  width: 96,
  height: 96,
  svg: () => `<rect x="4" y="4" width="88" height="88" rx="14" fill="#ff4fd8" fill-opacity=".55" stroke="#7a0f63" stroke-width="4"/>
    <path d="M14 14 82 82M82 14 14 82" stroke="#7a0f63" stroke-width="4"/>`,
});

function breathingBox(key: string, animations: readonly string[]): SkeletonSource {
  const breathe = {
    scale: [
      { x: 1, y: 1 },
      { time: 0.5, x: 1.06, y: 0.94 },
      { time: 1, x: 1, y: 1 },
    ],
  };
  const part = `${key}_stand_in`;
  return {
    key,
    pictures: [crossedBox(part)],
    data: () => ({
      skeleton: { spine: '4.1', width: 96, height: 96, x: -48, y: -48 },
      bones: [{ name: 'root' }],
      slots: [{ name: 'box', bone: 'root', attachment: part }],
      skins: [{ name: 'default', attachments: { box: { [part]: { width: 96, height: 96 } } } }],
      animations: Object.fromEntries(animations.map((name) => [name, { bones: { root: breathe } }])),
    }),
  };
}
