import { director, scheduler } from '../../../engine';

/**
 * Checks every second for an error of the GPU, such as a shader that didn't compile: the game would go on without the
 * affected images. A lost context is no error, because the engine restores it.
 */
export function watchGpu(): void {
  const gl = director.canvas?.getContext('webgl2');
  if (!gl) return;
  const check = () => {
    const error = gl.getError();
    if (error === gl.NO_ERROR || error === gl.CONTEXT_LOST_WEBGL) return;
    console.error(`GPU: error 0x${error.toString(16)}`);
    alert('An error occurred');
    location.reload();
  };
  scheduler.schedule(check, { interval: 1 });
}
