import type { ChildData, ComponentData } from '../../../src/uikit/format';

type Packages = readonly { name: string; components: readonly ComponentData[] }[];

/** Addresses of everything that these components show, nested components included, such as "Common/cell-3". */
export function picturesOf(addresses: readonly string[], packages: Packages): ReadonlySet<string> {
  const components = new Map(packages.flatMap(({ name, components }) => components.map((data) => [`${name}/${data.name}`, data])));
  const seen = new Set<string>();
  const look = (address: string): void => {
    if (seen.has(address)) return;
    seen.add(address);
    const house = address.split('/')[0];
    const go = (name: unknown): void => {
      const plain = typeof name === 'string' ? name.replace('ui://', '') : '';
      if (plain) look(plain.includes('/') ? plain : `${house}/${plain}`);
    };
    for (const child of components.get(address)?.children ?? []) {
      held(child).forEach(go);
      for (const { property, values } of child.rules ?? []) if (property === 'icon') values.forEach(go);
    }
  };
  addresses.forEach(look);
  return seen;
}

function held(child: ChildData): (string | undefined)[] {
  if (child.kind === 'image') return [child.icon, child.picture];
  if (child.kind === 'component') return [child.icon, child.component];
  return child.kind === 'list' ? [child.cell, ...(child.rows ?? []).map((row) => row.icon)] : [child.icon];
}
