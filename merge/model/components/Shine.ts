import { Component } from '../Component';

/** Marks a unit that glitters. */
export class Shine extends Component {}
