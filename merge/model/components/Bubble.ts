import { noop } from '../../../framework/core/noop';
import { Component } from '../Component';

/** Marks a unit that floats in a bubble. */
export class Bubble extends Component {
  beforeCollect: () => void = noop;
}
