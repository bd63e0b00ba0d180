export type { FogTile } from '../progression/fog/FogTile';
