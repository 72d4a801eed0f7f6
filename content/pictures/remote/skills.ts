// Skill icons, by name: the element's plate and a sign.
import type { Picture } from '../../../tools/pictures/picture';
import { type Element, skillIcon } from '../drawing/parts';
import { icon } from '../drawing/picture';

const signs: Record<Element, Record<string, string>> = {
  fire: {
    fire_ball: 'burning-dot',
    fire_burn: 'flame',
    fire_meteor: 'burning-meteor',
    fire_stones: 'fragmented-meteor',
    fire_bomb: 'rolling-bomb',
    fire_dragon: 'dragon-breath',
    fire_flower: 'fire-flower',
    fire_ring: 'fire-ring',
    fire_wave: 'fire-wave',
    fire_ray: 'fire-ray',
    fire_punch: 'fire-punch',
    fire_rocket: 'firework-rocket',
    fire_tea: 'teapot',
    fire_wick: 'candle-light',
  },
  ice: {
    ice_spike: 'stalagtite',
    ice_snow: 'snowflake-1',
    ice_shards: 'shatter',
    ice_bolt: 'ice-bolt',
    ice_storm: 'snowing',
    ice_frozen: 'frozen-body',
    ice_ring: 'frozen-ring',
    ice_bomb: 'ice-bomb',
    ice_crystal: 'crystal-shine',
    ice_wand: 'crystal-wand',
  },
  lightning: {
    thunder_bolt: 'focused-lightning',
    thunder_chain: 'lightning-helix',
    thunder_spears: 'lightning-trio',
    thunder_storm: 'lightning-storm',
    thunder_ball: 'thunderball',
    thunder_branch: 'lightning-branches',
    thunder_heavy: 'heavy-lightning',
    thunder_dome: 'lightning-dome',
    thunder_blade: 'thunder-blade',
  },
  wind: {
    wind_blade: 'boomerang-sun',
    wind_whirl: 'whirlwind',
    wind_tornado: 'tornado',
    wind_discs: 'tornado-discs',
    wind_slap: 'wind-slap',
    wind_hole: 'wind-hole',
    wind_feathers: 'feathered-wing',
    wind_foot: 'wingfoot',
    wind_bell: 'ringing-bell',
  },
  dark: {
    dark_shadow: 'two-shadows',
    dark_lantern: 'lantern-flame',
    dark_beam: 'ringed-beam',
    dark_wave: 'big-wave',
    dark_missile: 'falling-star',
    dark_stab: 'backstab',
    dark_skull: 'burning-skull',
    dark_moon: 'evil-moon',
  },
  steel: {
    sword_hero: 'broadsword',
    sword_flying: 'pointy-sword',
    sword_array: 'sword-array',
    sword_circle: 'spinning-blades',
    sword_spin: 'sword-spin',
    sword_moon: 'crescent-blade',
    sword_disc: 'yin-yang',
    shield_edge: 'edged-shield',
    shield_bounce: 'shield-bounces',
    shield_magic: 'magic-shield',
  },
  gold: {
    strike_fist: 'fist',
    strike_wave: 'wave-strike',
    strike_rocks: 'falling-rocks',
    strike_hammer: 'warhammer',
    strike_spin: 'spinning-sword',
    gain_magnet: 'magnet',
    gain_luck: 'clover',
    gain_count: 'stack',
    gain_pierce: 'arrow-wings',
    gain_bounce: 'bouncing-spring',
    gain_size: 'expand',
    gain_range: 'bullseye',
    gain_cooldown: 'hourglass',
    gain_speed: 'running-shoe',
    gain_attack: 'sword-clash',
    gain_critical: 'on-target',
    gain_study: 'open-book',
    gain_idea: 'light-bulb',
    gain_hunt: 'crowned-skull',
    gold_chain: 'lightning-helix',
  },
  wood: {
    wood_acorn: 'acorn',
    wood_leaves: 'three-leaves',
  },
  heart: {
    life_drain: 'heart-drop',
    life_wings: 'heart-wings',
    life_broken: 'broken-heart',
    life_half: 'half-heart',
    life_sweet: 'wrapped-sweet',
  },
};

const skillSigns: Record<string, readonly [Element, string]> = Object.fromEntries(
  (Object.keys(signs) as Element[]).flatMap((element) => Object.entries(signs[element]).map(([name, sign]) => [name, [element, sign]])),
);

/** Element and sign of a named icon. */
export const signOf = (name: string): readonly [Element, string] => skillSigns[name] as (typeof skillSigns)[string];

/** The plate with its sign, 100 wide. */
export const skillPicture = (name: string, [element, sign]: readonly [Element, string], size = 100): Picture =>
  icon(name, size, () => skillIcon(0, -1, 90, sign, element), 100);

export const skillPictures: Picture[] = Object.entries(skillSigns).map(([name, look]) => skillPicture(name, look));
