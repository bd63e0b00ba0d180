/*
 * Hands its own folder to runFolder and waits until it ends.
 */
import { runFolder } from '../runFolder';

await runFolder(import.meta.dirname);
