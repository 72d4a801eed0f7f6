import { app, screen } from '../../engine';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { CLoader } from '../role/CLoader';

/** Red edges of the screen at low hp, on any screen size. */
export class LowHpMask extends CLoader {
  override onLoad(): void {
    super.onLoad();
    this.sizeMode = 'custom';
    this.url = RemoteUtil.getGameImg('ui_game_hp_mask');
  }

  override onEnable(): void {
    super.onEnable();
    app.events.on('resize', this.#spread, this);
    this.#spread();
  }

  override onDisable(): void {
    super.onDisable();
    app.events.off('resize', this.#spread, this);
  }

  #spread(): void {
    this.node.setSize(screen.width, screen.height);
  }
}
