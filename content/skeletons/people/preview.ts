import { people } from './people';
import { person } from './person';
export const preview = Object.fromEntries(Object.entries(people).map(([k, v]) => [k, { parts: person(v) }]));
