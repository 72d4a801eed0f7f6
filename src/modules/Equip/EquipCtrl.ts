import { E_ItemChangeReason } from '../../../content/enums';
import type { EquipUp, EquipWear, SCEquipAddPush, SCMainScene, SCRuneAddPush, UserEquip, UserRune, UserWear } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, show } from '../../framework';
import { Msg_Push_Protocol, serverPush } from '../../network';
import { E_EquipCtrl, type EquipEvents } from './E_Equip';

declare module '../../framework' {
  interface Facade {
    equipCtrl: EquipCtrl;
  }
}

/** Equipment, its six slots, and the gems in them. A preset changes the gems only. */
@bindCtrl()
export class EquipCtrl extends BaseCtrl<EquipEvents> {
  static override CLS_NAME = 'equipCtrl';

  /** By slot. */
  readonly partInfo = new Map<number, EquipWear>();
  /** By unique id. */
  equipMap = new Map<string, UserEquip>();
  /** By unique id. */
  readonly gemMap = new Map<string, UserRune>();
  presetId = 1;
  /** Preset → slot → gems in the order of the sockets; '' is an empty socket. */
  readonly wearGems = new Map<number, Map<number, string[]>>();
  /** Worn pieces → their slot. */
  curEquipMap = new Map<string, number>();
  /** Gems of the present preset → their slot. */
  curGemMap = new Map<string, number>();
  /** Slot → groups of the gems that it holds in the present preset. */
  curGemPartGroupMap = new Map<number, Set<number>>();
  /** Gems that some preset uses. */
  usingGemMap = new Set<string>();
  /** Pieces that arrived in this login and were not looked at. */
  newEquips: string[] = [];
  newGems: string[] = [];
  /** Pieces that the open equipment screen marks as new. */
  showingNewEquip: string[] = [];
  /** What the smith would do next, by slot. */
  readonly EquipPartUp = new Map<number, EquipUp>();
  /** Stage and quality of the suit. */
  minS = 0;
  minQ = 0;

  /** Takes over slots and sockets, each in place of what was known of it. */
  setPartInfo(wear: UserWear): void {
    for (const part of wear.EquipPart) {
      this.partInfo.set(part.EquipType, part);
      for (const { TakeWear, RuneUlid } of part.Runes) {
        const preset = this.wearGems.get(TakeWear) ?? new Map<number, string[]>();
        this.wearGems.set(TakeWear, preset.set(part.EquipType, RuneUlid));
      }
    }
    this.resetUsingGemMap();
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

  /** Works out anew what is worn and socketed. */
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

  getGemInfo(ulid: string): UserRune | undefined {
    return this.gemMap.get(ulid);
  }

  /** The sockets of a slot in the present preset. */
  getEquipGems(type: number): string[] {
    return this.wearGems.get(this.presetId)?.get(type) ?? [];
  }

  /** How far the slot is enhanced into which a piece of that kind goes. */
  getEquipEnhanceLvById(confId: number): { Level: number; Atk: number } {
    const { Level = 0, Atk = 0 } = this.partInfo.get(Cfg.get('Equipment', confId)?.Type ?? 0) ?? {};
    return { Level, Atk };
  }

  /** Row of the table EquipStage that belongs to an equipment row. */
  getStageId(confId: number): number | undefined {
    const row = Cfg.get('Equipment', confId, true);
    return row && 10 * row.Stage + row.Quality - 1;
  }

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
