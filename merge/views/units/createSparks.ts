import { Particles } from '../../../framework/ui/spine/Particles';

/** The glitter behind something that moves. */
export const createSparks = (kind: 'drag' | 'spawn' | 'collect'): Particles =>
  new Particles(`@particle#json#particles_${kind}_json`, '@game#url#particle_texture');
