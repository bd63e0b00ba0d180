import { Component } from '../Component';

/** Marks a unit with a glitter effect. */
export class Shine extends Component {}
