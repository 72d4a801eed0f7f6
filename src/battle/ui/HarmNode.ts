import { Component, type Label } from '../../engine';

/** A damage number that rises and fades. */
export class HarmNode extends Component {
  label!: Label;
}
