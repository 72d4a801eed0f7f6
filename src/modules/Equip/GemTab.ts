import { E_GlobalConfigKey, E_OpenId } from '../../../content/vocabulary';
import type { SCLockRune, UserRune } from '../../auto/messages';
import { Cfg, fm, show, UI } from '../../framework';
import { E_CompClickType } from '../shared/E_Common';
import { LabelUtil } from '../shared/LabelUtil';
import { setting } from '../shared/settings';
import { fitOf } from './gemFit';
import { type GemStack, kindOf, mergeable, stackGems } from './gemStacks';
import { isOpen, SOCKETS } from './sockets';
import type { UIEquipView2 } from './view/UIEquipView2';
import type { UIGemAttrInfo2 } from './view/UIGemAttrInfo2';

const rowOf = (gem: UserRune) => Cfg.get('Rune', gem.ConfId);

/** The gem tab of the equipment page: gems in the bag, and a panel that shows one and puts it into a slot. */
export class GemTab {
  /** Index of the chosen stack in the bag, −1 for none. */
  gemIdx = -1;
  /** Index of the chosen socket, −1 for none. */
  _changeIdx = -1;
  /** The gem that was chosen in the bag. */
  gemInfo: UserRune | undefined;
  /** The gem in the panel: the one in the chosen socket, or else `gemInfo`. */
  info: UserRune | undefined;
  /** Gems in the sockets of the slot that `gemInfo` belongs to. */
  list: string[] = [];
  coreList: number[] = [];
  inBagGems: UserRune[] = [];
  /** Unique id of the gem that was just taken out. Its stack gets selected. */
  takeOffUlid = '';
  isGemEmpty = false;
  /** Lock state that the player chose for a stack, until all its gems have it. */
  readonly #locks = new Map<string, number>();
  /** Requested lock state by gem, while the request runs. */
  readonly #locking = new Map<string, number>();

  constructor(readonly view: UIEquipView2) {}

  // ---- the bag ----

  refreshGem(): void {
    const { view } = this;
    const { gemMap, curGemMap } = fm.equipCtrl;
    const filter = view.ctrl_filter.selectedIndex;
    this.inBagGems = [...gemMap.values()].filter((gem) => !curGemMap.has(gem.Ulid) && (!filter || rowOf(gem)?.EquipPart === filter));
    const items = stackGems(this.inBagGems);
    for (const stack of items) this.#alignLocks(stack);
    const takenOff = items.findIndex(({ Ulids }) => Ulids.includes(this.takeOffUlid));
    if (takenOff >= 0) this.gemIdx = takenOff;
    view.list_gem.setUIData({
      items,
      clickType: E_CompClickType.CustomFunc,
      customCallBack: (index: number) => this.#tapStack(items, index),
      selectedIndex: this.gemIdx,
    });
    view.ctrl_has_filter.selectedIndex = filter ? 1 : 0;
    view.refreshWear();
    this.isGemEmpty = !items.length;
  }

  /** Gives all gems of a stack the same lock state. */
  #alignLocks(stack: GemStack): void {
    const kind = kindOf(stack);
    stack.IsLock = this.#locks.get(kind) ?? stack.IsLock;
    let aligned = true;
    for (const ulid of stack.Ulids) {
      if (fm.equipCtrl.getGemInfo(ulid)?.IsLock === stack.IsLock) {
        this.#locking.delete(ulid);
        continue;
      }
      aligned = false;
      // Not requested again if the list is refreshed before the answer.
      if (this.#locking.get(ulid) === stack.IsLock) continue;
      this.#locking.set(ulid, stack.IsLock);
      fm.equipCtrl.CS_GemLock(ulid, stack.IsLock, this.#forgetLocks);
    }
    if (aligned) this.#locks.delete(kind);
  }

  #tapStack(items: readonly GemStack[], index: number): void {
    const stack = items[index];
    if (!stack) return;
    for (const ulid of stack.Ulids) fm.equipCtrl.seeGem(ulid);
    const open = index !== this.gemIdx;
    if (open) {
      this.gemInfo = fm.equipCtrl.getGemInfo(stack.Ulids[0] ?? '');
      this._changeIdx = -1;
      this.view.ctrl_statu.selectedIndex = 0;
      this.refreshGemInfoUI();
    }
    this.view.ctrl_gem_info.selectedIndex = open ? 1 : 0;
    this.gemIdx = open ? index : -1;
    this.refreshGem();
  }

  /** Closes the panel and deselects the stack. */
  close(): void {
    this.gemIdx = -1;
    this.view.ctrl_gem_info.selectedIndex = 0;
    this.view.ctrl_statu.selectedIndex = 0;
    this.refreshGem();
  }

  /** Called after gems were added, removed or changed. */
  changed(): void {
    const { view, info } = this;
    const { selectedIndex } = view.ctrl_gem_wear;
    // The gem in the panel may have been merged.
    if (this.gemInfo && !fm.equipCtrl.getGemInfo(this.gemInfo.Ulid)) {
      this.gemInfo = undefined;
      this.view.ctrl_gem_info.selectedIndex = 0;
    }
    this.refreshGemInfoUI();
    // A hasty second tap would wear the gem again, or take out the next one.
    if (this.info?.Ulid !== info?.Ulid || view.ctrl_gem_wear.selectedIndex !== selectedIndex) {
      view.ignoreTaps([view.btn_wear, view.btn_wear2, view.btn_unwear, view.btn_unwear2]);
    }
    this.gemIdx = -1;
    this.refreshGem();
    this.takeOffUlid = '';
  }

  // ---- the panel ----

  /** Another preset has other gems in the sockets, and others in the bag. */
  presetChanged(): void {
    this.gemIdx = this._changeIdx = -1;
    // There the gem may have a place already.
    this.view.ctrl_statu.selectedIndex = 0;
    this.refreshGemInfoUI();
  }

  refreshGemInfoUI(): void {
    const { view, gemInfo } = this;
    if (!gemInfo) return;
    const slot = rowOf(gemInfo)?.EquipPart ?? 0;
    this.list = fm.equipCtrl.getEquipGems(slot);
    const info = fm.equipCtrl.getGemInfo(this.list[this._changeIdx] ?? '') ?? fm.equipCtrl.getGemInfo(gemInfo.Ulid) ?? gemInfo;
    this.info = info;
    const row = rowOf(info);
    const entry = Cfg.get('RuneEntry', info.RuneEntryId);
    const quality = row?.Quality ?? 0;
    const socketed = this.list.includes(info.Ulid);
    view.ctrl_type.selectedIndex = slot;
    this.showSockets();
    view.ctrl_gem_wear.selectedIndex = socketed ? 1 : 0;
    view.ctrl_lock.selectedIndex = info.IsLock;
    view.ctrl_gem_qual.selectedIndex = quality;
    UI.setVar1(view.lbl_name, row?.Name ?? '');
    LabelUtil.setQuality2(view.lbl_qual, quality);
    view.comp_item.setUIData({ itemId: info.ConfId });
    UI.setVar1(view.lbl_desc, entry?.Desc ?? '');
    this.coreList = (entry?.CoreBaseId ?? []).filter((id) => id && Cfg.get('CoreBase', id)?.UserFlag.includes(fm.userCtrl.ServerFlag));
    view.ctrl_core.selectedIndex = this.coreList.length ? 1 : 0;
    view.list_core.numItems = this.coreList.length;
    const refinable = quality >= setting(E_GlobalConfigKey.RuneLeastCanRefineQuality);
    view.ctrl_refine.selectedIndex = refinable && !socketed ? 1 : 0;
  }

  showSockets(): void {
    this.view.list_gem_attr.numItems = SOCKETS.length;
  }

  renderSocket(index: number, cell: UIGemAttrInfo2): void {
    const gemInfo = fm.equipCtrl.getGemInfo(this.list[index] ?? '');
    cell.setUIData({ gemInfo, selected: index === this._changeIdx, index, pick: this.view.ctrl_statu.selectedIndex === 1 });
  }

  tapSocket(index: number): void {
    const { view, gemInfo } = this;
    if (view.ctrl_statu.selectedIndex === 1 && gemInfo) {
      if (!isOpen(index)) {
        fm.uiCtrl.showMsgTxt('该镶嵌位未解锁');
        return;
      }
      this.#put(view.ctrl_type.selectedIndex, index, gemInfo);
      view.ctrl_statu.selectedIndex = 0;
    } else if (isOpen(index) && index !== this._changeIdx) {
      this._changeIdx = index;
      this.refreshGemInfoUI();
    }
  }

  #put(slot: number, socket: number, gem: UserRune): void {
    this._changeIdx = socket;
    fm.equipCtrl.CS_GemChange(slot, socket, gem.Ulid);
  }

  /** Puts the gem into its slot: replaces a weaker gem of the same group, or takes a free socket, or asks the player to pick one. */
  wear(): void {
    const { view, gemInfo } = this;
    if (!gemInfo) return;
    const slot = view.ctrl_type.selectedIndex;
    const { rival, isBetter, free } = fitOf(gemInfo);
    if (rival !== undefined) {
      if (isBetter) this.#put(slot, rival, gemInfo);
      else fm.uiCtrl.showMsgTxt('同一装备无法镶嵌相同技能的宝石');
    } else if (free !== undefined) this.#put(slot, free, gemInfo);
    else {
      view.ctrl_statu.selectedIndex = 1;
      view.anim_showTips.play();
    }
  }

  unwear(): void {
    const { info } = this;
    const socket = info ? this.list.indexOf(info.Ulid) : -1;
    if (!info || socket < 0) return;
    this.takeOffUlid = info.Ulid;
    this._changeIdx = -1;
    this.gemInfo = info;
    fm.equipCtrl.CS_GemChange(rowOf(info)?.EquipPart ?? 0, socket, '');
  }

  lock(): void {
    const { info } = this;
    if (!info) return;
    const lock = 1 - info.IsLock;
    if (!fm.equipCtrl.curGemMap.has(info.Ulid)) {
      this.#locks.set(kindOf(info), lock);
      this.#locking.set(info.Ulid, lock);
    }
    fm.equipCtrl.CS_GemLock(info.Ulid, lock, this.#forgetLocks);
  }

  /** After a lost request the bag shows the locks that the server knows: other gems can be merged. */
  readonly #forgetLocks = (): void => {
    this.#locks.clear();
    this.#locking.clear();
  };

  refine(): void {
    const { info } = this;
    if (info) fm.SystemCtrl.assertOpen(E_OpenId.GemRefine, () => show('UI_GemRefineDlg', { gemInfo: info }));
  }

  gemRefine({ RuneInfo }: SCLockRune): void {
    if (RuneInfo) this.gemInfo = RuneInfo;
  }

  merge(): void {
    const gems = stackGems(mergeable(this.inBagGems));
    if (gems.length) show('UI_GemMergeDlg', { gems });
    else fm.uiCtrl.showMsgTxt('暂无宝石可用于合成');
  }
}
