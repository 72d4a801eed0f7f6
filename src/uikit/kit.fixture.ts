import type { ChildData, ComponentData, PackageData } from './format';
import { KitPackage } from './KitPackage';

type Part<T> = Partial<T> & { name: string };

/** Description of a child. Tests give only the values that matter to them. */
export function child(kind: ChildData['kind'], data: Part<ChildData> & Record<string, unknown>): ChildData {
  return { kind, x: 0, y: 0, width: 100, height: 50, ...data } as unknown as ChildData;
}

export function component(data: Part<ComponentData>): ComponentData {
  return { id: data.name, base: 'component', width: 100, height: 50, controllers: [], children: [], transitions: [], ...data };
}

/** Puts components into the package "Test", which replaces the last one. */
export function load(...components: ComponentData[]): void {
  KitPackage.remove('Test');
  KitPackage.add({ id: 'testtest', name: 'Test', pages: [], pictures: {}, components } satisfies PackageData);
}
