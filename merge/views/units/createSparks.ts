import { Particles } from '../../../framework/ui/spine/Particles';

/** Creates the sparks behind a moving unit. */
export const createSparks = (kind: 'drag' | 'spawn' | 'collect'): Particles =>
  new Particles(`@particle#json#particles_${kind}_json`, '@game#url#particle_texture');
