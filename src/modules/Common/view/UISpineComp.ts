import { UI_SpineComp } from '../../../auto/Common/UI_SpineComp';
import { random, Skeleton } from '../../../engine';
import { bindUI, log, spineMgr } from '../../../framework';
import { EventManager, EventName } from '../../shared/EventManager';

export interface SpineData {
  key: string;
  skin?: string;
  /** "idle" unless given. */
  anim?: string;
}

/** A skeleton on a screen; its feet stand at the component's place. */
@bindUI()
export class UISpineComp extends UI_SpineComp {
  declare uiData: SpineData;
  /** The first skeleton is there. */
  _loaded = false;
  readonly skeleton = this.node.addComponent(new Skeleton());
  #key = '';
  #skin: string | undefined;
  /** The key to which it holds a reference. */
  #held = '';
  #color: number | undefined;
  #randomAnims: string[] = [];

  override dataChanged(): void {
    const { key, skin } = this.uiData;
    if (key === this.#key && skin === this.#skin) return;
    this.#key = key;
    this.#skin = skin;
    if (!key) return;
    spineMgr.loadSpine(key, () => {
      if (key === this.#key && skin === this.#skin && !this.isDisposed) this.#show(key);
    });
    // Until it is there nobody stands under its name.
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

  /** Also for skeletons that are still to come. */
  setColor(color: number): void {
    this.#color = color;
    if (!this.isDisposed) this.node.color = color;
  }

  playAnim(anim: string, loop = false): void {
    this.skeleton.setAnimation(0, anim, loop);
  }

  /** Plays when the present animation has come to its end. */
  addAnim(anim: string, loop = false): void {
    this.skeleton.addAnimation(0, anim, loop);
  }

  stopAnim(): void {
    this.skeleton.clearTracks();
  }

  /** Does something once, then stands as before. */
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
