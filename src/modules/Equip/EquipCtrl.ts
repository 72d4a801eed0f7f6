import { E_ItemChangeReason, E_SystemRedType } from '../../../content/enums';
import { MOST_DECOMPOSED } from '../../../content/limits';
import type {
  EquipUp,
  EquipWear,
  SCAttrSQ,
  SCComposeRune,
  SCEquipAddPush,
  SCEquipPartUp,
  SCEquipUpdateInfo,
  SCGetEquipUpInfo,
  SCMainScene,
  SCRuneAddPush,
  UserEquip,
  UserRune,
  UserWear,
} from '../../auto/messages';
import { afterMillis } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm, show, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, StatusCode, serverPush } from '../../network';
import { E_EquipCtrl, type EquipEvents } from './E_Equip';
import { slotOf } from './sockets';

declare module '../../framework' {
  interface Facade {
    equipCtrl: EquipCtrl;
  }
}

/** The levels of a slot before and after it was enhanced. */
export type Raise = [slot: number, from: number, to: number];

/** Removes an entry from a list by moving the last entry to its place. */
function drop(list: string[], ulid: string): void {
  const index = list.indexOf(ulid);
  if (index < 0) return;
  const last = list.pop() as string;
  if (index < list.length) list[index] = last;
}

/** Equipment, its six slots, and the gems in their sockets. A preset switches the gems only. */
@bindCtrl()
export class EquipCtrl extends BaseCtrl<EquipEvents> {
  static override CLS_NAME = 'equipCtrl';

  /** The player's slots, by `EquipType`. */
  readonly partInfo = new Map<number, EquipWear>();
  /** All owned pieces by unique id. */
  equipMap = new Map<string, UserEquip>();
  /** All owned gems by unique id. */
  readonly gemMap = new Map<string, UserRune>();
  presetId = 1;
  /** Preset → slot → gems in the order of the sockets; '' is an empty socket. */
  readonly wearGems = new Map<number, Map<number, string[]>>();
  /** Slot of each worn piece, by the piece's unique id. */
  curEquipMap = new Map<string, number>();
  /** Slot of each gem in the active preset, by the gem's unique id. */
  curGemMap = new Map<string, number>();
  /** Groups of the gems in each slot of the active preset. */
  curGemPartGroupMap = new Map<number, Set<number>>();
  /** Gems that any preset uses. */
  usingGemMap = new Set<string>();
  /** Pieces that arrived in this login and were not viewed yet. */
  newEquips: string[] = [];
  newGems: string[] = [];
  /** Pieces that the open equipment screen marks as new. */
  showingNewEquip: string[] = [];
  /** Next enhancement and promotion with their prices, by slot. */
  readonly EquipPartUp = new Map<number, EquipUp>();
  /** Lowest stage and lowest quality of all worn pieces. */
  minS = 0;
  minQ = 0;

  /** Sockets of a preset's slot. Missing ones are created. */
  #socketsOf(presetId: number, slot: number): string[] {
    const preset = this.wearGems.get(presetId) ?? new Map<number, string[]>();
    const sockets = preset.get(slot) ?? [];
    this.wearGems.set(presetId, preset.set(slot, sockets));
    return sockets;
  }

  /** Updates the given slots and their sockets in all presets. */
  setPartInfo(wear: UserWear): void {
    for (const part of wear.EquipPart) {
      this.partInfo.set(part.EquipType, part);
      for (const { TakeWear, RuneUlid } of part.Runes) {
        const preset = this.wearGems.get(TakeWear) ?? new Map<number, string[]>();
        this.wearGems.set(TakeWear, preset.set(part.EquipType, RuneUlid));
      }
    }
  }

  setAllEquips(list: readonly UserEquip[]): void {
    this.equipMap = new Map(list.map((equip) => [equip.Ulid, equip]));
  }

  setAllGems(list: readonly UserRune[]): void {
    this.gemMap.clear();
    this.addGems(list, false);
  }

  addEquips(list: readonly UserEquip[]): void {
    for (const equip of list) {
      this.equipMap.set(equip.Ulid, equip);
      this.newEquips.push(equip.Ulid);
    }
    this.emit(E_EquipCtrl.EquipChange);
  }

  addGems(list: readonly UserRune[], isNew: boolean): void {
    for (const gem of list) {
      this.gemMap.set(gem.Ulid, gem);
      if (isNew) this.newGems.push(gem.Ulid);
    }
    this.emit(E_EquipCtrl.GemChange);
  }

  /** Recomputes which pieces are worn and which gems are socketed. */
  resetCurEquipMap(): void {
    this.curEquipMap = new Map();
    for (const [slot, part] of this.partInfo) if (part.EquipUlid) this.curEquipMap.set(part.EquipUlid, slot);
    this.curGemMap = new Map();
    this.curGemPartGroupMap = new Map();
    for (const [slot, gems] of this.wearGems.get(this.presetId) ?? []) {
      const groups = new Set<number>();
      this.curGemPartGroupMap.set(slot, groups);
      for (const ulid of gems) {
        if (!ulid) continue;
        this.curGemMap.set(ulid, slot);
        const gem = this.gemMap.get(ulid);
        const entry = gem && Cfg.get('RuneEntry', gem.RuneEntryId);
        if (entry) groups.add(entry.Group);
      }
    }
    this.resetUsingGemMap();
  }

  resetUsingGemMap(): void {
    const sockets = [...this.wearGems.values()].flatMap((preset) => [...preset.values()].flat());
    this.usingGemMap = new Set(sockets.filter((ulid) => ulid));
  }

  getEquipInfo(ulid: string): UserEquip | undefined {
    return this.equipMap.get(ulid);
  }

  /** The piece worn in a slot. */
  getWearingEquipInfo(type: number): UserEquip | undefined {
    return this.equipMap.get(this.partInfo.get(type)?.EquipUlid ?? '');
  }

  /** Whether the piece is stronger than the one worn in its slot. */
  isBetter({ ConfId, Atk }: UserEquip): boolean {
    return Atk > (this.getWearingEquipInfo(slotOf(ConfId))?.Atk ?? 0);
  }

  getGemInfo(ulid: string): UserRune | undefined {
    return this.gemMap.get(ulid);
  }

  /** The sockets of a slot in the active preset. */
  getEquipGems(type: number): string[] {
    return this.wearGems.get(this.presetId)?.get(type) ?? [];
  }

  /** Enhancement of the slot that a piece with this row belongs to. */
  getEquipEnhanceLvById(confId: number): { Level: number; Atk: number } {
    const { Level = 0, Atk = 0 } = this.partInfo.get(slotOf(confId)) ?? {};
    return { Level, Atk };
  }

  /** Id of the `EquipStage` row for an equipment row. */
  getStageId(confId: number): number | undefined {
    const row = Cfg.get('Equipment', confId, true);
    return row && 10 * row.Stage + row.Quality - 1;
  }

  // ---- new pieces and gems ----

  openEquipView(): void {
    // Both are the same list, so that a piece viewed on the screen is not new elsewhere either.
    this.showingNewEquip = this.newEquips;
    this.emit(E_EquipCtrl.OpenEquipView);
  }

  seeEquip(ulid: string): void {
    drop(this.showingNewEquip, ulid);
    this.emit(E_EquipCtrl.SeeEquip);
  }

  /** The open screen keeps its marks. Elsewhere only pieces that arrive later count as new. */
  clearNewEquips(): void {
    this.newEquips = [];
  }

  seeGem(ulid: string): void {
    drop(this.newGems, ulid);
    this.emit(E_EquipCtrl.SeeGem);
  }

  // ---- equipment ----

  CS_EquipSwitchPreset(id: number, cb?: () => void): void {
    const done = (): void => {
      this.SC_EquipSwitchPreset(id);
      cb?.();
    };
    // After a refusal the buttons show the active preset again.
    Server.request(Msg_Protocol.Equipment_Change, { TakeWear: id }, done, () => this.emit(E_EquipCtrl.EquipPreset));
  }

  SC_EquipSwitchPreset(id: number): void {
    this.presetId = id;
    this.resetCurEquipMap();
    this.emit(E_EquipCtrl.EquipPreset);
  }

  /** Puts a piece on. */
  CS_EquipChange(type: number, ulid: string, cb?: () => void): void {
    Server.request(Msg_Protocol.Equipment_Take, { EquipType: type, EquipUlid: ulid }, (suit) => {
      this.SC_EquipChange(type, ulid);
      this.#setSuit(suit);
      cb?.();
    });
  }

  SC_EquipChange(type: number, ulid: string): void {
    const part = this.partInfo.get(type);
    if (part) part.EquipUlid = ulid;
    this.resetCurEquipMap();
    this.emit(E_EquipCtrl.EquipChange, true);
  }

  #setSuit({ MinS, MinQ }: SCAttrSQ): void {
    this.minS = MinS;
    this.minQ = MinQ;
    this.emit(E_EquipCtrl.MinSQ);
  }

  /** Enhances a slot, or all with `E_EquipType.ALL`. */
  CS_EquipEnhance(type: number, cb?: () => void): void {
    Server.request(Msg_Protocol.Equipment_Strengthen, { EquipType: type }, (answer) => {
      this.SC_EquipEnhance(answer);
      cb?.();
    });
  }

  SC_EquipEnhance({ UserWear, Success, LessItem, LeftItem }: SCEquipPartUp): void {
    const list: Raise[] = [];
    for (const { EquipType, Level, Atk } of UserWear?.EquipPart ?? []) {
      const part = this.partInfo.get(EquipType);
      if (!part) continue;
      if (Level > part.Level) list.push([EquipType, part.Level, Level]);
      Object.assign(part, { Level, Atk });
    }
    if (list.length) show('UI_EquipEnhanceResultDlg', { list });
    const [short] = LessItem;
    if (!Success && short) show('UI_ItemGetWayDlg', { itemId: short.ItemId, need: fm.itemCtrl.getItemNum(short.ItemId) + short.ItemCount });
    fm.itemCtrl.setItems(LeftItem);
    this.emit(E_EquipCtrl.EquipEnhance);
  }

  CS_EquipPromote(ulid: string): void {
    Server.request(Msg_Protocol.Equipment_Upgrade, { EquipUlid: ulid }, (answer) => {
      this.SC_EquipPromote(answer);
      this.#setSuit(answer);
    });
  }

  SC_EquipPromote({ EquipNew, LeftItem }: SCEquipUpdateInfo): void {
    const oldEquip = EquipNew && this.equipMap.get(EquipNew.Ulid);
    if (oldEquip) {
      show('UI_EquipUpgradeSuccessDlg', { oldEquip, newEquip: EquipNew, type: 1 });
      this.equipMap.set(EquipNew.Ulid, EquipNew);
    }
    fm.itemCtrl.setItems(LeftItem);
    this.emit(E_EquipCtrl.EquipPromote);
  }

  /** Rolls new attributes. The piece keeps its old ones until the player saves the new ones. */
  CS_EquipRefine(ulid: string): void {
    const open = (piece: UserEquip | undefined): void => {
      if (piece?.NewAttr.length) show('UI_EquipRefineDlg', { euipInfo: piece });
    };
    const done = ({ EquipNew, LeftItem }: SCEquipUpdateInfo): void => {
      open(EquipNew);
      fm.itemCtrl.setItems(LeftItem);
    };
    // The roll may be paid for. It then comes with the snapshot, after which the dialog can open.
    const failed = ({ Code }: Status): void => {
      if (Code !== StatusCode.Failed) this.once(E_EquipCtrl.EquipInfo, () => afterMillis(0, () => open(this.equipMap.get(ulid))));
    };
    Server.request(Msg_Protocol.Equipment_Refine, { EquipUlid: ulid }, done, failed);
  }

  CS_Equipment_SaveAttr(ulid: string): void {
    Server.request(Msg_Protocol.Equipment_SaveAttr, { EquipUlid: ulid }, ({ EquipNew }) => {
      if (EquipNew) this.equipMap.set(EquipNew.Ulid, EquipNew);
      this.CS_EquipUpgradeInfo();
    });
  }

  /** Decomposes pieces, at most `MOST_DECOMPOSED` at once: shortens a longer list. */
  CS_EquipDecompose(ulids: string[], cb?: () => void): void {
    if (ulids.length > MOST_DECOMPOSED) {
      fm.uiCtrl.showMsgTxt(`一次最多分解${MOST_DECOMPOSED}件装备`);
      ulids.length = MOST_DECOMPOSED;
    }
    Server.request(Msg_Protocol.Equipment_Sell, { EquipList: ulids }, () => {
      this.SC_EquipDecompose(ulids);
      cb?.();
    });
  }

  SC_EquipDecompose(ulids: readonly string[]): void {
    for (const ulid of ulids) {
      this.equipMap.delete(ulid);
      // A decomposed piece is not new any more.
      drop(this.newEquips, ulid);
      drop(this.showingNewEquip, ulid);
    }
    this.emit(E_EquipCtrl.EquipDecompose);
  }

  /** Requests the next enhancement and promotion of each slot, with their prices. */
  CS_EquipUpgradeInfo(cb?: (info: SCGetEquipUpInfo) => void): void {
    Server.request(Msg_Protocol.Equipment_Equip, null, (answer) => {
      this.SC_EquipUpgradeInfo(answer);
      cb?.(answer);
    });
  }

  SC_EquipUpgradeInfo({ EquipPartUp }: SCGetEquipUpInfo): void {
    for (const step of EquipPartUp) this.EquipPartUp.set(step.EquiptType, step);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.EquipStrenthen);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.EquipStarUp);
    this.emit(E_EquipCtrl.EquipUpgradeInfo);
  }

  // ---- gems ----

  /** Puts a gem into a socket of the active preset; '' empties the socket. */
  CS_GemChange(type: number, index: number, ulid: string): void {
    const preset = this.presetId;
    const OldRuneUlid = this.getEquipGems(type)[index] ?? '';
    Server.request(Msg_Protocol.Rune_Take, { EquipType: type, RuneUlid: ulid, OldRuneUlid }, () => {
      // Another preset may be active when the answer comes.
      const sockets = this.#socketsOf(preset, type);
      while (sockets.length < index) sockets.push('');
      sockets[index] = ulid;
      this.resetCurEquipMap();
      this.emit(E_EquipCtrl.GemChange);
    });
  }

  /** Merges all gems that can be merged. */
  CS_GemMerge(): void {
    Server.request(Msg_Protocol.Rune_Compose, null, (answer) => this.SC_GemMerge(answer));
  }

  SC_GemMerge({ RuneList, RuneListRemove }: SCComposeRune): void {
    for (const { Ulid } of RuneListRemove) {
      this.gemMap.delete(Ulid);
      drop(this.newGems, Ulid);
    }
    for (const gem of RuneList) this.gemMap.set(gem.Ulid, gem);
    this.emit(E_EquipCtrl.GemChange);
  }

  /** Rerolls a gem's effect. An open refine dialog emits `GemChange` when it has revealed the new one. */
  CS_GemRefine(ulid: string): void {
    Server.request(Msg_Protocol.Rune_Refine, { RuneUlid: ulid }, (answer) => {
      if (answer.RuneInfo) this.gemMap.set(answer.RuneInfo.Ulid, answer.RuneInfo);
      this.emit(E_EquipCtrl.GemRefine, answer);
      // The answer may come after the player has closed the dialog.
      if (!uiMgr.hasOpened('UI_GemRefineDlg')) this.emit(E_EquipCtrl.GemChange);
    });
  }

  CS_GemLock(ulid: string, lock: number, failed?: () => void): void {
    Server.request(Msg_Protocol.Rune_Lock, { RuneUlid: ulid, IsLock: lock }, () => this.SC_GemLock(ulid, lock), failed);
  }

  SC_GemLock(ulid: string, lock: number): void {
    const gem = this.gemMap.get(ulid);
    if (gem) gem.IsLock = lock;
    this.emit(E_EquipCtrl.GemChange);
  }

  // ---- pushes ----

  @serverPush(Msg_Push_Protocol.EquipAddPush)
  SC_EquipAddPush(push: SCEquipAddPush): void {
    this.addEquips(push.EquipList);
  }

  @serverPush(Msg_Push_Protocol.RuneAddPush)
  SC_GemAdd(push: SCRuneAddPush): void {
    this.addGems(push.Runes, true);
    if (push.ChangeReason === E_ItemChangeReason.ComposeRune)
      show('UI_GetItemDlg', { items: push.Runes.map(({ ConfId, Ulid }) => [ConfId, 1, Ulid]) });
  }

  takeSnapshot({ EquipPart, EquipList, RuneList, MinS, MinQ }: SCMainScene): void {
    if (EquipPart) {
      this.presetId = EquipPart.TakeWear;
      this.setPartInfo(EquipPart);
    }
    this.setAllEquips(EquipList);
    this.setAllGems(RuneList);
    this.resetCurEquipMap();
    this.minS = MinS;
    this.minQ = MinQ;
    this.emit(E_EquipCtrl.EquipInfo);
    this.emit(E_EquipCtrl.MinSQ);
  }
}
