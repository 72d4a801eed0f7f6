import { Global } from '../../boot/Global';
import { clamp } from '../../engine';
import { Cfg, Str, type TableName } from '../../framework';

/** Versions of the remote files, as a tree of folders. */
export interface Manifest {
  readonly [name: string]: Manifest | string | number;
}

enum E_FileExtName {
  PNG = 'png',
  JPG = 'jpg',
  MP4 = 'mp4',
  AVI = 'avi',
  MP3 = 'mp3',
  WAV = 'wav',
  PLIST = 'plist',
  ATLAS = 'atlas',
  SKEL = 'skel',
  JSON = 'json',
  ASTC = 'astc',
  BIN = 'bin',
}

const LANGUAGE = 'zh_cn';

let manifest: Manifest = {};

function versionOf(path: string): string | number {
  let entry: Manifest | string | number | undefined = manifest[LANGUAGE];
  for (const name of path.split('/')) {
    if (!name) continue;
    entry = typeof entry === 'object' && Object.hasOwn(entry, name) ? entry[name] : undefined;
  }
  return typeof entry === 'object' ? 0 : entry || 0;
}

/** Address of a remote file. It contains the file's version, so that browsers load a new version. */
function getUrl(path: string, ext: E_FileExtName): string {
  const host = Str.formatStr(Global.config.remote_assets?.url ?? '', Global.version);
  const file = `${path}.${ext}`;
  if (Global.config.USE_DEBUG_REMOTE_ASSETS) return `${host}/${LANGUAGE}${file}`;
  return `${host}/remote/${versionOf(file)}/${LANGUAGE}${file}`;
}

const file =
  (ext: E_FileExtName, folder = '', name = '') =>
  (key: string | number): string =>
    getUrl(folder + key + name, ext);
const png = (folder: string) => file(E_FileExtName.PNG, folder);

const field = (table: TableName, id: number | string, column: string): unknown => {
  const row = Cfg.get(table, id);
  return row && Reflect.get(row, column);
};

/** Makes a function that returns a picture's address from a column of the row. If the column is empty, from the row's id. */
const icon =
  (folder: string, table: TableName, column: string) =>
  (id: number | string): string =>
    getUrl(folder + (field(table, id, column) || id), E_FileExtName.PNG);

/** Like `icon`, for the skills of a table. For them 0 is a valid name, too. */
const skillIcon =
  (table: TableName) =>
  (id: number | string): string =>
    getUrl(`/img/skill/icon/${String(field(table, id, 'Icon') ?? '') || id}`, E_FileExtName.PNG);

const getPackUrl = (pack: string, name: string): string => `ui://${pack}/${name}`;
const getItemIconFromGUI = (itemId: number): string => getPackUrl('Common', String(field('Item', itemId, 'Icon') || itemId));

/** Addresses of pictures, sounds, skeletons and clips, by name or id. */
export const RemoteUtil = {
  setManifest(versions: Manifest): void {
    manifest = versions;
  },

  getUrl,
  getPng: file(E_FileExtName.PNG),
  getJpg: file(E_FileExtName.JPG),
  getMp3: file(E_FileExtName.MP3),
  getWav: file(E_FileExtName.WAV),
  getAtlas: file(E_FileExtName.ATLAS),
  getSkel: file(E_FileExtName.SKEL),
  getJson: file(E_FileExtName.JSON),
  getPlist: file(E_FileExtName.PLIST),
  getAstc: file(E_FileExtName.ASTC),
  getBin: file(E_FileExtName.BIN),

  getMcPng: file(E_FileExtName.PNG, '/mc/', '/out'),
  getMcPlist: file(E_FileExtName.PLIST, '/mc/', '/out'),
  getAudio: file(E_FileExtName.WAV, '/sound/'),
  getWavAudio: file(E_FileExtName.WAV, '/sound/'),
  getMp3Audio: file(E_FileExtName.MP3, '/sound/'),
  getSpinePng: file(E_FileExtName.PNG, '/spine/'),
  getSpineAtlas: file(E_FileExtName.ATLAS, '/spine/'),
  getSpineJson: file(E_FileExtName.JSON, '/spine/'),
  getSpineSkel: file(E_FileExtName.SKEL, '/spine/'),

  getImg: png('/img/'),
  getSkillIcon: png('/img/skill/icon/'),
  getChapterIcon: png('/img/chapter/'),
  /** Background of a boss, by the number of its region. */
  getArena: png('/img/arena/arena_'),
  getGameBgImg: png('/img/game/bg/'),
  getGameImg: png('/img/game/'),
  getEventAttrIcon: png('/img/eventIcon/'),
  getGameItemImg: png('/img/gameItem/'),
  getBuffIcon: png('/img/buffIcon/'),
  getEffectImg: png('/img/bullet/'),
  getMonsterIcon: png('/img/monsters/library/'),
  getSnakeBodyImg: png('/img/snakeBody/'),
  getQualityBG: (quality: number): string => getUrl(`/img/hero/bg/ui_heroList_bg_lv${clamp(quality, 3, 6)}`, E_FileExtName.PNG),

  getCoreBaseIcon: icon('/img/skill/icon/', 'CoreBase', 'Icon'),
  getCorePetIcon: icon('/img/pet/icon/', 'CoreBase', 'Avatar'),
  getCoreSkillIcon: skillIcon('CoreSkill'),
  getPetSkillIcon: skillIcon('PetSkill'),
  getUmbrixSkillIcon: skillIcon('WeaponSkill'),
  /** Icon by `HeroSkill` row. By hero: `getHeroSkillIcon`. */
  getHeroSKillIcon: skillIcon('HeroSkill'),
  getPetIconById: icon('/img/pet/icon/', 'Pet', 'Icon'),
  getPetCardById: icon('/img/pet/card/', 'Pet', 'Icon'),
  getHeroIcon: icon('/img/hero/icon/', 'HeroBase', 'Icon'),
  getMonsterLibIcon: icon('/img/monsters/library/', 'Pokedex', 'Icon'),
  getMonsterLibMask: icon('/img/monsters/library/', 'Pokedex', 'Mask'),
  getUmbrixCoreIcon: icon('/img/umbrixCore/icon/', 'UmbrixCore', 'Icon'),
  getTalentIcon: icon('/img/talent/', 'Talent', 'Icon'),
  getTalentIcon3: icon('/img/talent/', 'Talent2', 'Icon'),
  getHeroSkillIcon: icon('/img/hero/skillIcon/', 'Head', 'SkillIcon'),
  /** '' if the portrait does not exist. */
  getHeadIcon(headId: number): string {
    const row = Cfg.get('Head', headId, true);
    return row ? getUrl(`/img/head/${row.Icon || headId}`, E_FileExtName.PNG) : '';
  },

  getPackUrl,
  getItemIconFromGUI,
  getItemIcon: getItemIconFromGUI,
  getTopRes: (itemId: number): string => getPackUrl('Common', `ui_topres_${itemId}`),
};
