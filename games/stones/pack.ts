import { packLevelGame } from '../../content/levels/packLevelGame';
import { catalogue } from './content/catalogue';

await packLevelGame(import.meta.dirname, catalogue);
