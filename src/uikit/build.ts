import { Component } from '../engine';
import { Controller } from './Controller';
import type { ChildData, ComponentData, InstanceData, PropertyName, TextStyle } from './format';
import { KitButton } from './KitButton';
import { KitCombo } from './KitCombo';
import { KitComponent } from './KitComponent';
import { KitGraph } from './KitGraph';
import { KitGroup } from './KitGroup';
import { KitImage } from './KitImage';
import { KitInput } from './KitInput';
import { KitList } from './KitList';
import { KitLoader } from './KitLoader';
import type { KitObject } from './KitObject';
import { KitPackage, type Placed } from './KitPackage';
import { KitProgress } from './KitProgress';
import { KitRichText } from './KitRichText';
import { KitSlider } from './KitSlider';
import { KitText } from './KitText';
import { withoutLayout } from './layout';
import { PageRules } from './PageRules';
import { Ties } from './Ties';
import { Transition } from './Transition';

/** Properties that the description of any child may contain, apart from its place. */
const common: PropertyName[] = ['scaleX', 'scaleY', 'rotation', 'alpha', 'grayed', 'touchable', 'color', 'text', 'icon', 'fill', 'visible'];

/** Starts the transitions marked as automatic whenever the component appears. */
class AutoPlay extends Component {
  constructor(readonly transitions: readonly Transition[]) {
    super();
  }

  override onEnable(): void {
    for (const transition of this.transitions) if (!transition.isPlaying) transition.play();
  }

  override onDisable(): void {
    for (const transition of this.transitions) transition.halt();
  }
}

const bases = { component: KitComponent, button: KitButton, progress: KitProgress, slider: KitSlider, combo: KitCombo };

KitPackage.builder = (owner, data, type = bases[data.base], placed) => {
  const component = new type();
  component.address = owner.addressOf(data);
  fillIn(component, data, owner.name, placed);
  component.onConstruct();
  return component;
};

/** Builds a new component as the package describes it. */
function fillIn(component: KitComponent, data: ComponentData, packageName: string, placed?: Placed): void {
  withoutLayout(() => {
    component.through = data.through === true;
    if (data.pivot) component.initPivot(...data.pivot, false);
    component.setSize(data.width, data.height);
    if (data.scroll) component.makeScrollable(data.scroll);
    else if (data.clip) component.clipped = true;
    data.controllers.forEach(({ name, pages, selected = 0 }, index) => {
      const page = placed?.pages?.[index] ?? selected;
      component.controllers.push(new Controller(name, pages, page, () => component.showPage(index)));
    });
    for (const child of data.children) component.addChild(make(child, packageName));
    connect(component, data.children);
    if (component instanceof KitButton) {
      component.mode = data.mode ?? 'push';
      component.pressScale = data.press ?? 1;
      // The button shrinks towards its middle.
      if (data.press && !data.pivot) component.initPivot(0.5, 0.5, false);
    }
    if (component instanceof KitCombo && data.dropdown) component.dropdown = `ui://${data.dropdown}`;
    component.built();
    for (const transition of data.transitions) component.transitions.push(new Transition(component, transition));
    if (placed) fill(component, placed);
    if (placed && 'kind' in placed) component.setSize(placed.width, placed.height);
  });
  const auto = component.transitions.filter((transition) => transition.auto);
  if (auto.length) component.node.addComponent(new AutoPlay(auto));
}

function make(data: ChildData, packageName: string): KitObject {
  const object = create(data, packageName);
  object.name = data.name;
  object.node.name = data.name;
  if (data.pivot) object.initPivot(...data.pivot, data.anchor === true);
  object.setSize(data.width, data.height);
  object.setPosition(data.x, data.y);
  for (const name of common) {
    const value = (data as Partial<Record<PropertyName, unknown>>)[name];
    if (value !== undefined) object.setProperty(name, value);
  }
  return object;
}

function create(data: ChildData, packageName: string): KitObject {
  switch (data.kind) {
    case 'image': {
      const image = new KitImage();
      image.icon = data.picture.includes('/') ? data.picture : `${packageName}/${data.picture}`;
      image.fillMethod = data.fillMethod ?? null;
      return image;
    }
    case 'loader': {
      const loader = new KitLoader();
      loader.align = data.align ?? loader.align;
      loader.valign = data.valign ?? loader.valign;
      loader.fit = data.fit ?? loader.fit;
      loader.autoSize = data.autoSize === true;
      loader.fillMethod = data.fillMethod ?? null;
      return loader;
    }
    case 'text':
    case 'richtext': {
      const text = data.kind === 'text' ? new KitText() : new KitRichText();
      text.isTemplate = data.template === true;
      text.setStyle(styleOf(data));
      return text;
    }
    case 'input': {
      const input = new KitInput();
      input.setStyle(styleOf(data));
      input.maxLength = data.maxLength ?? 0;
      input.password = data.password === true;
      input.multiline = data.multiline === true;
      input.prompt = data.prompt ?? '';
      return input;
    }
    case 'graph': {
      const graph = new KitGraph();
      graph.setShape(data.shape, data.radius, data.lineWidth, data.lineColor);
      return graph;
    }
    case 'group': {
      const group = new KitGroup();
      group.layout = data.layout;
      group.gap = data.gap ?? 0;
      group.skipHidden = data.skipHidden === true;
      return group;
    }
    case 'list':
      return makeList(data);
    default: {
      const component = KitPackage.createByUrl(data.component, data) ?? new KitComponent();
      if (component instanceof KitButton) component.link = data.link ?? null;
      return component;
    }
  }
}

function styleOf({ fontSize, bold = true, stroke, strokeColor, drop, align, valign, autoSize, single, leading, letterSpacing }: TextStyle) {
  const style = { fontSize, bold, stroke, strokeColor, drop, align, valign, autoSize, single, leading, letterSpacing };
  return Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined));
}

function makeList(data: ChildData & { kind: 'list' }): KitList {
  const list = new KitList();
  list.cell = data.cell ?? '';
  list.layout = data.layout;
  list.rowGap = data.rowGap ?? 0;
  list.columnGap = data.columnGap ?? 0;
  list.perLine = data.perLine ?? 0;
  list.align = data.align ?? 'left';
  list.valign = data.valign ?? 'top';
  list.fitContent = data.fitContent === true;
  list.selection = data.selection ?? 'single';
  list.margin = data.margin ?? [0, 0, 0, 0];
  list.through = data.scroll === undefined;
  if (data.scroll) list.makeScrollable(data.scroll).spring = data.spring !== false;
  for (const row of data.rows ?? []) {
    const cell = KitPackage.createByUrl(list.cell, row);
    if (cell) list.addChild(cell);
  }
  return list;
}

/** Groups, relations, pages and links refer to siblings, so all children must exist. */
function connect(component: KitComponent, children: readonly ChildData[]): void {
  children.forEach((data, index) => {
    const child = component.children[index] as KitObject;
    const group = data.group === undefined ? null : component.children[data.group];
    if (group instanceof KitGroup) child.group = group;
    for (const { target, side } of data.relations ?? []) {
      const other = target < 0 ? component : component.children[target];
      child.ties ??= new Ties(child);
      if (other) child.ties.add(other, side);
    }
  });
  children.forEach((data, index) => {
    const child = component.children[index] as KitObject;
    if (data.rules?.length) {
      const rules = new PageRules(child, component, data.rules);
      rules.apply();
      child.rules = rules;
      child.syncVisible();
    }
    if (child instanceof KitButton) child.followLink();
  });
}

/** Sets title, texts and picture of one instance. */
function fill(component: KitComponent, own: InstanceData): void {
  if (own.title !== undefined) component.setProperty('text', own.title);
  if (own.icon !== undefined) component.setProperty('icon', own.icon);
  for (const [name, text] of Object.entries(own.texts ?? {})) component.gC(name)?.setProperty('text', text);
  if (component instanceof KitButton && own.selectedTitle !== undefined) component.selectedTitle = own.selectedTitle;
}
