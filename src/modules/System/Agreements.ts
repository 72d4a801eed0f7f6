import { assetMgr, fm } from '../../framework';

/** Loads the agreements of the player's channel from their addresses, each once. */
export class Agreements {
  readonly #texts = new Map<string, string>();
  /** Address of the last request. Texts of earlier requests are not shown when they arrive. */
  #wanted = '';

  /** Calls `show` with the text, at once if it is loaded. After a failure the text is empty, and the next call tries again. */
  read(url = '', show: (text: string) => void, masked: boolean): void {
    this.#wanted = url;
    const known = url ? this.#texts.get(url) : '';
    if (known !== undefined) {
      show(known);
      return;
    }
    if (masked) fm.uiCtrl.loadInc();
    // Files arrive as bytes if their address has no ".txt".
    assetMgr.loadRemote<string | Uint8Array>(url, (error, file) => {
      if (masked) fm.uiCtrl.loadDec();
      const text = typeof file === 'string' ? file : new TextDecoder().decode(file);
      if (!error) this.#texts.set(url, text);
      if (this.#wanted === url) show(text);
    });
  }
}
