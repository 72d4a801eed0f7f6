import { type EaseName, easings } from '../../../src/engine/core/easing';
import type { PropertyName, Track, TransitionData } from '../../../src/uikit/format';
import { colorOf } from './library';
import { seat } from './outline';
import { isYes, numbersIn, type Tag } from './source';

type Key = Track['keys'][number]['value'];
interface Kind {
  properties: PropertyName[];
  relative?: boolean;
  read(text: string, tag: Tag): Key[];
}

const kinds: Record<string, Kind> = {
  shift: { properties: ['x', 'y'], relative: true, read: numbersIn },
  size: { properties: ['width', 'height'], read: numbersIn },
  scale: {
    properties: ['scaleX', 'scaleY'],
    read: (text, tag) => {
      const [x, y = x] = numbersIn(text, tag);
      return [x as number, y as number];
    },
  },
  alpha: { properties: ['alpha'], read: numbersIn },
  rotation: { properties: ['rotation'], read: numbersIn },
  fill: { properties: ['fill'], read: numbersIn },
  color: { properties: ['color'], read: (text, tag) => [colorOf(text, tag)] },
  show: { properties: ['visible'], read: (text, tag) => [isYes(text, tag)] },
};

const words = (text: string): string[] => text.trim().split(/\s+/);

/** Reads `<transition>`: `<keys of="star" time="0 0.2 0.5" scale="0 1.2 1"/>` and `<mark name="show_end" time="0.4"/>`. */
export function addTransition(transitions: TransitionData[], tag: Tag, childIndex: (name: string, tag: Tag) => number): void {
  const name = tag.take('name') ?? tag.fail('a transition needs a name');
  seat(transitions, tag, () => ({ name: '', tracks: [] }));
  const transition: TransitionData = { name, tracks: [] };
  if (tag.flag('auto')) transition.auto = true;
  const times = tag.number('times');
  if (times !== undefined) transition.times = times;
  for (const part of tag.children) {
    if (part.name === 'mark') {
      transition.labels ??= {};
      transition.labels[part.take('name') ?? part.fail('a mark needs a name')] = part.number('time') ?? 0;
    } else if (part.name === 'keys') transition.tracks.push(...tracks(part, childIndex));
    else part.fail(`<${part.name}> does not belong into a transition`);
    part.finish();
  }
  transitions.push(transition);
  tag.finish();
}

function tracks(tag: Tag, childIndex: (name: string, tag: Tag) => number): Track[] {
  const of = tag.take('of');
  const child = of === undefined ? -1 : childIndex(of, tag);
  const times = words(tag.take('time') ?? tag.fail('keys need times')).map((time) => numbersIn(time, tag)[0] as number);
  const eases = words(tag.take('ease') ?? 'linear');
  for (const ease of eases) if (!(ease in easings)) tag.fail(`unknown ease ${ease}`);
  const result: Track[] = [];
  for (const [name, text] of tag.left()) {
    const kind = kinds[name] ?? tag.fail(`keys cannot change "${name}"`);
    tag.take(name);
    const values = words(text).map((value) => kind.read(value, tag));
    if (values.length !== times.length) tag.fail(`${name} has ${values.length} values for ${times.length} times`);
    kind.properties.forEach((property, part) => {
      const keys = times.map((time, i) => {
        const ease = (eases[i - 1] ?? eases.at(-1)) as EaseName;
        const key: Track['keys'][number] = {
          time,
          value: values[i]?.[part] ?? tag.fail(`${name}: ${kind.properties.length} numbers expected`),
        };
        // The ease of a movement is stored in the key at its end.
        if (i > 0 && ease !== 'linear') key.ease = ease;
        return key;
      });
      result.push({ child, property, ...(kind.relative && { relative: true }), keys });
    });
  }
  return result;
}
