import type { ChildData, ComponentData, PackageData } from './format';
import { KitPackage } from './KitPackage';

type Part<T> = Partial<T> & { name: string };

/** A child of which a test tells only what matters to it. */
export function child(kind: ChildData['kind'], data: Part<ChildData> & Record<string, unknown>): ChildData {
  return { kind, x: 0, y: 0, width: 100, height: 50, ...data } as unknown as ChildData;
}

export function component(data: Part<ComponentData>): ComponentData {
  return { id: data.name, base: 'component', width: 100, height: 50, controllers: [], children: [], transitions: [], ...data };
}

/** Puts components into a package of their own, which takes the place of the last one. */
export function load(...components: ComponentData[]): void {
  KitPackage.remove('Test');
  KitPackage.add({ id: 'testtest', name: 'Test', pages: [], pictures: {}, components } satisfies PackageData);
}
