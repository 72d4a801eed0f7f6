import { type Extensible, LayerType, type View } from '../../framework';
import type { Controller, KitList, KitObject } from '../../uikit';
import { fitFrame } from '../Common/fitFrame';
import type { UITxtInfo2 } from './view/UITxtInfo2';

interface Frame extends View {
  com_frame: KitObject & { title: { text: string } };
  list_info: KitList;
  ctrl_empty: Controller;
}

/** Turns a component into a dialog for a long text. Its frame fits the text. */
export function asLines<Base extends Extensible<Frame>>(Base: Base) {
  return class extends Base {
    override trayName = LayerType.dlg;
    #lines: string[] = [];

    override onCreate(): void {
      this.PopUp();
      this.list_info.setVirtual();
    }

    showText(text: string): void {
      const { list_info } = this;
      this.#lines = text ? text.split('\n') : [];
      this.ctrl_empty.selectedIndex = this.#lines.length ? 1 : 0;
      list_info.numItems = this.#lines.length;
      list_info.scroller?.moveTo(0, 0);
      if (this.#lines.length) fitFrame(this.com_frame, list_info);
    }

    render_list_info(index: number, row: UITxtInfo2): void {
      row.setUIData({ info: this.#lines[index] });
    }
  };
}
