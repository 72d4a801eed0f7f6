import { Component } from '../../../engine';

export class Retinue extends Component {}
