import { availableParallelism, loadavg } from 'node:os';

const ONE_MINUTE = 60_000;

/**
 * Milliseconds in which the result of a touch must show: a touch that the game ignored fails its test within a minute.
 * On a machine with more running processes than cores the game is slower, and the limit grows alike.
 */
export const calcResultTimeout = () => ONE_MINUTE * Math.max(1, loadavg()[0] / availableParallelism());
