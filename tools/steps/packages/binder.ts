import type { ChildData, ComponentData } from '../../../src/uikit/format';
import type { Outline } from './outline';

const kitTypes: Record<Exclude<ChildData['kind'], 'component'> | 'progress' | 'slider' | 'combo', string> = {
  text: 'KitText',
  richtext: 'KitRichText',
  input: 'KitInput',
  image: 'KitImage',
  loader: 'KitLoader',
  graph: 'KitGraph',
  group: 'KitGroup',
  list: 'KitList',
  progress: 'KitProgress',
  slider: 'KitSlider',
  combo: 'KitCombo',
};

/** Properties of every button. Binders get no fields for them. */
const ofButtons = ['title', 'icon', 'selected'];

/** Script and types are separate files: compiling hundreds of classes would take half a minute. */
export interface Binder {
  script: string;
  types: string;
}

/** The class through which code uses a component. Undefined for progress bars, sliders and combo boxes, which use the kit's classes. */
export function binder(
  data: ComponentData,
  address: string,
  packageName: string,
  baseOf: (component: string) => Outline['base'],
): Binder | undefined {
  const button = data.base === 'button';
  if (!button && data.base !== 'component') return undefined;
  const kit = new Set<string>();
  const nested = new Map<string, string>();
  const fields: string[] = [];
  const bindings: string[] = [];
  const bind = (name: string, type: string, source: string): void => {
    if (!/^[\w$]+$/.test(name) || (button && ofButtons.includes(name))) return;
    fields.push(`  ${name}: ${type};`);
    bindings.push(`    this.${name} = this.${source};`);
  };
  const typeOf = (child: ChildData): string => {
    if (child.kind !== 'component') return kitTypes[child.kind];
    const base = baseOf(child.component);
    if (base !== 'component' && base !== 'button') return kitTypes[base];
    const [owner, component] = child.component.split('/') as [string, string];
    nested.set(`UI_${component}`, owner === packageName ? './' : `../${owner}/`);
    return `UI_${component}`;
  };
  // The kit itself uses the controller `button`.
  data.controllers.forEach(({ name }, i) => {
    if (name !== 'button') bind(name, 'Controller', `gClA(${i})`);
  });
  data.children.forEach((child, i) => {
    if (child.name) bind(child.name, typeOf(child), `gCA(${i})`);
  });
  data.transitions.forEach(({ name }, i) => {
    bind(name, 'Transition', `gTA(${i})`);
  });

  const name = `UI_${data.name}`;
  nested.delete(name);
  const used = fields.join('\n');
  for (const type of [...Object.values(kitTypes), 'Controller', 'Transition']) if (new RegExp(`: ${type};`).test(used)) kit.add(type);
  const base = button ? 'ButtonView' : 'View';
  const script = [
    '// Written by the content build.',
    `import { ${base} } from '../../framework';`,
    `import { KitPackage } from '../../uikit';`,
    '',
    `export class ${name} extends ${base} {`,
    `  static getURL() {\n    return '${address}';\n  }`,
    `  static getPKG() {\n    return '${packageName}';\n  }`,
    `  static getCLS_NAME() {\n    return '${name}';\n  }`,
    `  static createInstance() {\n    return KitPackage.create('${packageName}', '${data.name}');\n  }`,
    ...(bindings.length ? [`\n  onConstruct() {\n${bindings.join('\n')}\n    super.onConstruct();\n  }`] : []),
    '}',
    '',
  ];
  const types = [
    '// Written by the content build.',
    `import type { ${base} } from '../../framework';`,
    ...(kit.size ? [`import type { ${[...kit].sort().join(', ')} } from '../../uikit';`] : []),
    ...[...nested].map(([type, folder]) => `import type { ${type} } from '${folder}${type}';`),
    '',
    `export class ${name} extends ${base} {`,
    ...fields,
    '  static getURL(): string;',
    '  static getPKG(): string;',
    `  static getCLS_NAME(): '${name}';`,
    `  static createInstance<T extends ${name}>(this: new () => T): T;`,
    '}',
    '',
  ];
  return { script: script.join('\n'), types: types.join('\n') };
}
