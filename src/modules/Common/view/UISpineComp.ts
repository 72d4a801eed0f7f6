import { UI_SpineComp } from '../../../auto/Common/UI_SpineComp';
import { random, Skeleton } from '../../../engine';
import { bindUI, EmptyFunc, log, spineMgr } from '../../../framework';
import { EventManager, EventName } from '../../shared/EventManager';

export interface SpineData {
  key: string;
  skin?: string;
  /** Default: "idle". */
  anim?: string;
}

/** Shows a skeleton on a screen, with its feet at the component's position. */
@bindUI()
export class UISpineComp extends UI_SpineComp {
  declare uiData: SpineData;
  /** True once the first skeleton is shown. */
  _loaded = false;
  readonly skeleton = this.node.addComponent(new Skeleton());
  #key = '';
  #skin: string | undefined;
  /** Key of the skeleton whose reference must be released. */
  #held = '';
  #color: number | undefined;
  #randomAnims: string[] = [];

  override dataChanged(): void {
    const { key, skin } = this.uiData;
    if (key === this.#key && skin === this.#skin) return;
    this.#key = key;
    this.#skin = skin;
    if (!key) return;
    const isWanted = (): boolean => key === this.#key && skin === this.#skin && !this.isDisposed;
    spineMgr.loadSpine(key, () => isWanted() && this.#show(key), EmptyFunc, isWanted);
    // Until the new skeleton is loaded, the old one is hidden.
    if (this.#held !== key) this.skeleton.skeletonData = null;
  }

  #show(key: string): void {
    const res = spineMgr.getSpine(key);
    const data = res?.getSkelData();
    if (!data) return;
    if (this.#held) spineMgr.remove(this.#held);
    this.#held = key;
    const { skeleton } = this;
    skeleton.skeletonData = data;
    this.playAnim(this.uiData.anim || 'idle', true);
    EventManager.I.emit(EventName.SP_COMPLETE);
    if (this.#skin) skeleton.setSkin(this.#skin);
    log(key, '预乘:', res?.pma);
    this.#randomAnims = skeleton.animationNames.filter((name) => name !== 'idle');
    this._loaded = true;
    if (this.#color !== undefined) this.node.color = this.#color;
  }

  /** Also applies to skeletons that load later. */
  setColor(color: number): void {
    this.#color = color;
    if (!this.isDisposed) this.node.color = color;
  }

  playAnim(anim: string, loop = false): void {
    this.skeleton.setAnimation(0, anim, loop);
  }

  /** Queues an animation after the present one. */
  addAnim(anim: string, loop = false): void {
    this.skeleton.addAnimation(0, anim, loop);
  }

  stopAnim(): void {
    this.skeleton.clearTracks();
  }

  /** Plays a random animation once, then "idle". */
  playRandAnim(): void {
    const anim = this.#randomAnims[Math.floor(random() * this.#randomAnims.length)];
    if (!anim) return;
    this.playAnim(anim);
    this.addAnim('idle', true);
  }

  override onDispose(): void {
    this.#key = '';
    if (this.#held) spineMgr.remove(this.#held);
    this.#held = '';
  }
}
