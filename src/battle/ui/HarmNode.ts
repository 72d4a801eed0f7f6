import { Component, type Label } from '../../engine';

/** A number that rises and fades. */
export class HarmNode extends Component {
  label!: Label;
}
