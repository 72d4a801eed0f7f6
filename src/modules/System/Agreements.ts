import { assetMgr, fm } from '../../framework';

/** Loads the agreements of the player's channel from their addresses, each once. */
export class Agreements {
  readonly #texts = new Map<string, string>();
  /** Address of the last request. Texts of earlier requests are not shown when they arrive. */
  #wanted = '';

  /** Calls `show` with the text, at once if it is loaded. After a failure the next call tries again. */
  read(url: string | undefined, show: (text: string) => void, masked: boolean): void {
    if (!url) return;
    this.#wanted = url;
    const known = this.#texts.get(url);
    if (known !== undefined) {
      show(known);
      return;
    }
    if (masked) fm.uiCtrl.loadInc();
    assetMgr.loadRemote<string>(url, (error, text) => {
      if (masked) fm.uiCtrl.loadDec();
      if (error) return;
      this.#texts.set(url, text);
      if (this.#wanted === url) show(text);
    });
  }
}
