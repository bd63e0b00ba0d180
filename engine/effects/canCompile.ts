import type { GlProgram } from 'pixi.js';
import { engineHooks } from '../hooks';

/** Compiles a shader program on trial. Reports a refused one: nodes would be invisible with it. */
export function canCompile(gl: WebGL2RenderingContext, name: string, { vertex, fragment }: GlProgram): boolean {
  // A lost context can't compile anything. It knows nothing about this program.
  if (gl.isContextLost()) return true;
  const program = gl.createProgram();
  const compile = (type: number, source = '') => {
    const shader = gl.createShader(type)!;
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
    return shader;
  };
  const shaders = [compile(gl.VERTEX_SHADER, vertex), compile(gl.FRAGMENT_SHADER, fragment)];
  gl.linkProgram(program);
  const isAccepted = Boolean(gl.getProgramParameter(program, gl.LINK_STATUS));
  if (!isAccepted) {
    const errors = [...shaders.map((shader) => gl.getShaderInfoLog(shader)), gl.getProgramInfoLog(program)];
    engineHooks.report(new Error(`The device refuses the effect ${name}: ${errors.filter(Boolean).join(' ')}`));
  }
  for (const shader of shaders) gl.deleteShader(shader);
  gl.deleteProgram(program);
  return isAccepted;
}
