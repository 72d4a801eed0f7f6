import { SkillType } from './enums';

/** Prefabs of which one node is pooled at the start of each battle. The key is the pool's name. */
export const PrefabRoute = {
  skillItem: 'prefab/ui/MySkillItem',
  Retinue: 'prefab/role/retinue',
  Finish: 'prefab/ui/Finish',
  NodeDlg: 'prefab/role/node-dlg',
  BossUiWarn: 'prefab/effect/ani_ui_warning',
  ani_ui_warning: 'prefab/effect/ani_ui_warning',
  efx_hit_light: 'prefab/effect/efx_hit_light',
  efx_hit_light_blue: 'prefab/effect/efx_hit_light_blue',
  efx_sprint_line: 'prefab/effect/efx_sprint_line',
  efx_sprint: 'prefab/effect/efx_sprint',
  exp: 'prefab/effect/exp',
  gameWin: 'prefab/effect/gameWin',
  sp_efx_atk_normal: 'prefab/effect/sp_efx_atk_normal',
  prop_wall: 'prefab/prop/prop-wall',
  prop_chest: 'prefab/prop/prop-chest',
  snake_Gift: 'prefab/mons/snakeGift',
  snake_HpLab: 'prefab/mons/snakeHpLab',
  AccuHarm: 'prefab/ui/AccuHarm',
  AccuTime: 'prefab/ui/AccuTime',
};

const monSkill = (number: number): string => `prefab/weapon/monskill/MonSkill${number}`;

/** Prefab of a monster's skill, from `prefabs/shots.ts`. Kinds without one shoot nothing. */
export const MonSkill: Readonly<Record<number, string>> = {
  [SkillType.Fire]: monSkill(2),
  [SkillType.Ele]: monSkill(3),
  [SkillType.Floor]: monSkill(4),
  [SkillType.Ice]: monSkill(6),
  [SkillType.AngleShoot]: monSkill(8),
  [SkillType.VenomFall]: monSkill(9),
  [SkillType.Kick]: monSkill(10),
  [SkillType.Summon]: monSkill(11),
  [SkillType.ThrowStone]: monSkill(16),
  [SkillType.Danmoku]: monSkill(17),
  [SkillType.Fission]: monSkill(11),
  [SkillType.Summon2]: monSkill(11),
  [SkillType.Summon3]: monSkill(11),
  [SkillType.Fission2]: monSkill(11),
  [SkillType.CobWeb]: monSkill(9),
};

/** Pools of figures and effects. */
export const NodeType = {
  hero: 'hero',
  heroFood: 'heroFood',
  heroMagicBottle: 'HeroMagicBottle',
  monSkillDanmoku: 'monSkillDanmoku',
  slimes1001: 'slimes1001',
  slimes1002: 'slimes1002',
  slimes1003: 'slimes1003',
  slimes1007: 'slimes1007',
  slimes1008: 'slimes1008',
  slimes1009: 'slimes1009',
  bullet1: 'bullet1',
  bullet2: 'bullet2',
  extraRAA: 'extraRAA',
  bullet4: 'bullet4',
  blade: 'blade',
  snakeNode: 'snaleNode',
  /** Numbers, one pool for each `E_HarmLabType`. */
  harm1: 'harm1',
  harm2: 'harm2',
  harm3: 'harm3',
  harm4: 'harm4',
  test: 'test',
  exp: 'exp',
  ani_ui_warning: 'ani_ui_warning',
  efx_atk: 'sp_efx_atk',
  efx_fireball: 'sp_efx_fireball',
  efx_iceball: 'sp_efx_iceball',
  efx_atk_shock: 'efx_atk_shock',
  efx_skill_atk_whirlwind: 'efx_skill_atk_whirlwind',
  efx_hit_light: 'efx_hit_light',
  efx_hit_light_blue: 'efx_hit_light_blue',
  bar: 'bar',
  skillItem: 'skillItem',
  boss1: 'boss1',
  boss2: 'boss2',
  boss3: 'boss3',
  retinue: 'Retinue',
  bossUiWarn: 'BossUiWarn',
  getHp: 'getHp',
  getHp2: 'getHp2',
  getHp3: 'getHp3',
  shield: 'shield',
  getAward: 'getAward',
  getItem: 'getItem',
  teleport: 'teleport',
  propChest: 'propChest',
  /** Drawn above all others. */
  harmmerAtk: 'harmmerAtk',
};

/** Pools of props on the map. */
export const PropPoolName = {
  wall: 'wallNode',
  /** Big spikes. */
  prick1: 'prick1Node',
  /** Small spikes. */
  prick2: 'prick2Node',
  doorDrop: 'DoorDropNode',
  skillDrop: 'SkillDropNode',
  buffDrop: 'BuffDropNode',
  coin: 'coinNode',
  blood: 'bloodNode',
  expBottle: 'expBottleNode',
  energy: 'energyNode',
  sprint: 'sprintNode',
  crazy: 'crazyNode',
  exp: 'expNode',
  bagua: 'bagua',
};

/** `Effect` rows of drops. */
export const EffectCfgIds = { EfxExp: 50000, EfxSkillDrop: 50001 };

export const ImgRoute: Readonly<Record<string, string>> = {
  water: 'texture/shop/shop_synergy_cardge_water',
  earth: 'texture/shop/shop_synergy_cardge_earth',
  fire: 'texture/shop/shop_synergy_cardge_fire',
  none: 'texture/shop/shop_synergy_cardge_none',
  none2: 'texture/shop/shop_synergy_cardge_none2',
  wind: 'texture/shop/shop_synergy_cardge_wind',
  mons1: 'texture/monsters/mons_121001',
  mons2: 'texture/monsters/mons_111002',
  mons3: 'texture/monsters/mons_111003',
  mons4: 'texture/monsters/mons_111006',
  mons5: 'texture/monsters/mons_111009',
  mons6: 'texture/monsters/mons_131002',
  mons7: 'texture/monsters/mons_131011',
  mons_001: 'texture/heros/mons_001',
};

/** Frames of the atlas of doors and drops. */
export const DoorSpName = {
  YellowDoor: 'door_small_yellow',
  BlueDoor: 'door_small_blue',
  GreenDoor: 'door_small_green',
  PurpleDoor: 'door_small_purple',
  RedDoor: 'door_small_red',
  SKillBg: 'door_farme_skill',
  AttrBg: 'door_farme_power',
  BulletAttrBg: 'door_farme_skill',
  Boss: 'door_icon_event_angel',
  Devil: 'door_icon_event_demon',
  SpeedUp: 'ui_game_event_11',
  SpeedDown: 'ui_game_event_12',
  GetSkill: 'door_icon_event_getSkill',
  Sprint: 'door_icon_event_sprint',
  Pillar: 'door_pillar',
  Magic: 'bullet_magic',
  MagicTail: 'bullet_magic_tail',
  SkillUnlockOff: 'skill_unlock_off',
  SkillUnlockOn: 'skill_unlock_on',
};

/** Frames of a skill slot's display. */
export const SkillSpName = { CdProBg: 'cd-pro-bg', CdPro0: 'cd-pro0', CdDuration: 'ui_game_skill_CD_duration' };

/** Icons on doors, by the id of the attribute that the door raises. */
export const EventIconImg: Readonly<Record<number, string>> & { readonly exp: string; readonly energy: string; readonly hp: string } = {
  3: 'ui_game_event_1',
  7: 'ui_game_event_2',
  8: 'ui_game_event_3',
  9: 'ui_game_event_5',
  10: 'ui_game_event_6',
  11: 'ui_game_event_4',
  12: 'ui_game_event_7',
  13: 'ui_game_event_8',
  21: 'ui_game_event_9',
  exp: 'ui_game_item_exp_big',
  energy: 'ui_game_item_sprint_big',
  hp: 'ui_game_item_hp_big',
};

/** Colours of texts on doors; every outline is black. */
export const PropLabColor: Readonly<Record<number, string>> = {
  1: '#80FFFC',
  3: '#80FFFC',
  4: '#CAFF81',
  5: '#FCC2FE',
  6: '#FFF380',
  7: '#80FFFC',
  8: '#80FFFC',
  9: '#FCC2FE',
  10: '#FFF380',
  11: '#CAFF81',
  12: '#FFB094',
  13: '#FFF380',
  16: '#f72c25',
};
