/*
 * Builds the robot and the soldiers as parts for a preview.
 */
import { people } from './people';
import { type Person, person } from './person';
import { soldiers } from './soldiers';
export const preview = [people.robot, ...soldiers].map((v) => ({ parts: person(v as Person) }));
