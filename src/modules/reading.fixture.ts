import { expect } from 'vitest';
import { UI_ComRed } from '../auto/Common/UI_ComRed';
import { LayerType, uiMgr } from '../framework';
import { KitComponent, KitImage, KitLoader, type KitObject, KitText } from '../uikit';
import { UISpineComp } from './Common/view/UISpineComp';

/** Pictures that tell the player nothing. */
const FACE = /^((button|cell(?!-lock)|panel|bubble|light|level|hollow)(-.*)?|row(-dark)?|tab|card|portrait|slot|bg_tile|item_flur)$/;

function contentOf(object: KitObject): string {
  if (object instanceof KitText) return object.text;
  if (object instanceof KitLoader) return pictureOf(object.url);
  if (object instanceof UISpineComp) return object.uiData ? `<${object.uiData.key}>` : '';
  if (object instanceof KitComponent) return object.children.map(read).filter(Boolean).join(' ');
  if (!(object instanceof KitImage)) return '';
  if (object.fillMethod) return `${Math.round(100 * object.fillAmount)}%`;
  return object.rules || object.name ? pictureOf(object.icon) : '';
}

const pictureOf = (address: string): string => (/([^/]*?)(\.png)?$/.exec(address)?.[1] ?? '').replace(FACE, '');

/**
 * What a player sees on an object, as a line: texts, figures, filled bars, the names of pictures that code or pages change, and "•" for a red
 * dot. What is gray stands in brackets.
 */
export function read(object: KitObject): string {
  if (!object.isShown || !object.fadedAlpha) return '';
  if (object instanceof UI_ComRed) return '•';
  const content = contentOf(object);
  return content && object.grayed ? `(${content})` : content;
}

/** What a player sees on all open screens. */
export const readAll = (): string =>
  [...new Set(Object.values(LayerType).flatMap((layer) => uiMgr.getTray(layer)?.children ?? []))].map(read).join(' ');

/** Expects each part of `seen` among what the player sees. "…" stands between the parts. */
export function expectSeen(seen: string, all = readAll()): void {
  for (const part of seen.split(' … ')) expect(all).toContain(part);
}
