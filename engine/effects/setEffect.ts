import { defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js';
import 'pixi.js/filters';
import type { Node } from '../nodes/Node';
import { stage } from '../time/stage';
import { type EffectName, fragments } from './fragments';

/** Uniforms of the effects, all 0 by default. */
export interface EffectInputs {
  sineTime?: number;
  flickColor?: readonly [number, number, number];
  /** Distance of the blur samples, as a fraction of the texture. */
  u_blurOffset?: number;
  u_blurStrength?: number;
  u_extent?: number;
}

/** Programs that have been used. Undefined marks those that the device can't run. */
const programs = new Map<EffectName, GlProgram | undefined>();

function findProgram(name: EffectName): GlProgram | undefined {
  if (!programs.has(name)) {
    const program = GlProgram.from({ vertex: defaultFilterVert, fragment: fragments[name], name });
    programs.set(name, stage.canRun(name, program) ? program : undefined);
  }
  return programs.get(name);
}

/** Returns false when the device can't show this effect. `setEffect` then does nothing. */
export const hasEffect = (name: EffectName): boolean => Boolean(findProgram(name));

const effects = new WeakMap<Node, { name: EffectName; inputs: UniformGroup }>();

/** Sets the effect of a node's own texture, not its children's. Without a name, it removes the effect. */
export function setEffect(node: Node, name: EffectName | undefined, values: EffectInputs = {}): void {
  if (name && !hasEffect(name)) return;
  const target = node.ownView ?? node.view;
  const present = effects.get(node);
  if (name && present?.name === name) {
    assign(present.inputs, values);
    return;
  }
  effects.delete(node);
  for (const filter of [target.filters ?? []].flat()) filter.destroy();
  target.filters = [];
  if (!name) return;
  const inputs = new UniformGroup({
    sineTime: { value: 0, type: 'f32' },
    flickColor: { value: new Float32Array(3), type: 'vec3<f32>' },
    u_blurOffset: { value: 0, type: 'f32' },
    u_blurStrength: { value: 0, type: 'f32' },
    u_extent: { value: 0, type: 'f32' },
  });
  assign(inputs, values);
  target.filters = [new Filter({ glProgram: findProgram(name)!, resources: { inputs }, resolution: 'inherit' })];
  effects.set(node, { name, inputs });
}

function assign({ uniforms }: UniformGroup, { flickColor, ...numbers }: EffectInputs): void {
  Object.assign(uniforms, numbers);
  if (flickColor) (uniforms.flickColor as Float32Array).set(flickColor);
  stage.isStale = true;
}
