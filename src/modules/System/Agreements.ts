import { assetMgr, fm } from '../../framework';

/** The agreements that a channel shows. They lie at addresses of its own and are fetched once. */
export class Agreements {
  readonly #texts = new Map<string, string>();
  /** Asked for last: an earlier text that arrives late is not shown. */
  #wanted = '';

  /** Hands over the text, at once when it is known. A text that cannot be had is asked for anew the next time. */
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
