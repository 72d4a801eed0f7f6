import { app, scheduler } from '../../engine';
import { DesignResolution } from './DesignResolution';
import { uiMgr } from './GUIMgr';

/** Adapts the views to the size of the screen. */
export const ResizeHandler = {
  registerResizeHandler(): void {
    ResizeHandler.onSizeChange();
    app.events.off('resize', ResizeHandler.onSizeChange);
    app.events.on('resize', ResizeHandler.onSizeChange);
  },

  onSizeChange(): void {
    DesignResolution.resize();
    scheduler.scheduleOnce(ResizeHandler, () => uiMgr.resize());
  },
};
