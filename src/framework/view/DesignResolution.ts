import { screen } from '../../engine';

/** The area of the screen for views, in design units unless said otherwise. */
export const DesignResolution = {
  ORIGIN_WIDTH: 0,
  ORIGIN_HEIGHT: 0,
  /** The screen in device units. */
  SCREEN_WIDTH: 0,
  SCREEN_HEIGHT: 0,
  /** Device units for each design unit. */
  SCALE: 0,
  WIDTH: 0,
  HEIGHT: 0,
  /** Space for the status bar. Long phones need more, since they have a notch. */
  TOP: 0,
  BOTTOM: 0,
  LEFT: 0,
  RIGHT: 0,

  resize(): void {
    this.ORIGIN_WIDTH = screen.designWidth;
    this.ORIGIN_HEIGHT = screen.designHeight;
    this.SCREEN_WIDTH = screen.frameWidth;
    this.SCREEN_HEIGHT = screen.frameHeight;
    this.SCALE = screen.scale;
    this.WIDTH = screen.designWidth;
    this.TOP = screen.frameHeight / screen.frameWidth > 1.82 ? 100 : 30;
    this.LEFT = this.RIGHT = (screen.width - screen.designWidth) / 2;
    this.HEIGHT = screen.height - this.TOP - this.BOTTOM;
  },
};
