import type { Bundle, Material as Look, Sprite, Texture } from '../../engine';
import { Cfg } from '../data/Cfg';
import { log } from '../log';

/** A row of the table "Material". */
interface MaterialRow {
  readonly Id: number;
  readonly name: string;
  /** The material's properties, as JSON. "textrue" stands for a texture that code gives. */
  readonly params: string;
}

/** Materials that a table sets up. */
export class Material {
  matMap: Record<string, Look> = {};

  reset(): void {
    this.matMap = {};
  }

  /** Loads every material of the folder "materials", by its name. */
  loadMats(bundle: Bundle): void {
    bundle.loadDir('materials', 'material', (error, materials) => {
      if (error) log('加载材质出错', error);
      else for (const material of materials) this.matMap[material.id] = material;
    });
  }

  /** Gives a sprite the material of a table row. */
  setMat(sprite: Sprite, matId: number, texture?: Texture): void {
    const row = Cfg.cfg.Material?.[matId] as MaterialRow | undefined;
    const material = row && this.matMap[row.name]?.createVariant();
    if (!material) return;
    for (const [name, value] of Object.entries<number>(JSON.parse(row.params)))
      material.setProperty(name, name === 'textrue' && texture ? texture : value);
    sprite.setMaterial(material);
  }
}
