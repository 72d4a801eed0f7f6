// The form in which the content build hands UI packages to the kit: a `.bin` is the JSON text of a PackageData.

export interface PackageData {
  /** Eight letters and digits; with an item's id it makes the address "ui://<id><item id>". */
  id: string;
  name: string;
  /** Picture files beside the `.bin`, such as "Common_0.png". */
  pages: string[];
  /** Width and height of pages that are not needed at the start, by number. They may load later. */
  later?: Record<number, [number, number]>;
  pictures: Record<string, PictureData>;
  components: ComponentData[];
}

/** A picture's place on a page. It is addressed as "ui://<package>/<name>". */
export interface PictureData {
  page: number;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Pixels on the page for each design unit; 1 when left out. */
  scale?: number;
  /** Borders at the left, top, right and bottom that keep their size when the picture is stretched. */
  slice?: [number, number, number, number];
  tile?: boolean;
}

export interface ComponentData {
  id: string;
  name: string;
  /**
   * The kit finds children by their names: a button's `title` and `icon`; `bar` and `title` of a progress bar;
   * `bar`, `grip` and `title` of a slider; `title` of a combo box.
   */
  base: 'component' | 'button' | 'progress' | 'slider' | 'combo';
  width: number;
  height: number;
  pivot?: [number, number];
  /** Content beyond the edges is cut off. */
  clip?: boolean;
  scroll?: Scroll;
  /** Touches that hit no child go to what lies behind. */
  through?: boolean;
  /** What a button does when it is tapped; 'push' when left out. */
  mode?: 'push' | 'check' | 'radio';
  /** What a combo box opens: a component that holds a list named "list". */
  dropdown?: string;
  /** Scale of a button while a finger is on it, such as 0.94. For buttons without a page for this state. */
  press?: number;
  controllers: ControllerData[];
  /** In display order: children are bound by their index here. */
  children: ChildData[];
  transitions: TransitionData[];
}

export type Scroll = 'x' | 'y' | 'both';

/** A button's own state is the controller "button", as a rule the first: 0 up, 1 down or selected, 2 over, 3 selected and over. */
interface ControllerData {
  name: string;
  pages: number;
  selected?: number;
}

/** What a page rule, a transition or an instance can set on an object. Colours are numbers, angles are degrees clockwise. */
export interface Properties {
  x: number;
  y: number;
  width: number;
  height: number;
  scaleX: number;
  scaleY: number;
  rotation: number;
  alpha: number;
  visible: boolean;
  grayed: boolean;
  touchable: boolean;
  /** Colour of a text, or tint of a picture. */
  color: number;
  strokeColor: number;
  fontSize: number;
  text: string;
  /** Address of the picture of an image, a loader or a button. */
  icon: string;
  /** Visible share of a picture, 0 to 1. */
  fill: number;
}

export type PropertyName = keyof Properties;

/** While `controller` shows page n, the object has `values[n]`; null leaves the object's own value. */
export interface PageRule<P extends PropertyName = PropertyName> {
  controller: number;
  property: P;
  values: (Properties[P] | null)[];
  /** Seconds in which numbers change to the new page's value; default 0. */
  glide?: number;
}

/**
 * Ties an edge, a centre or a size to one of the parent or of a sibling. The authored distance is kept:
 * 'left-right' keeps the object's left edge at its distance from the target's right edge.
 */
export interface Relation {
  /** Index of the sibling; −1 for the parent. */
  target: number;
  side:
    | 'left-left'
    | 'left-center'
    | 'left-right'
    | 'center-center'
    | 'right-left'
    | 'right-center'
    | 'right-right'
    | 'top-top'
    | 'top-middle'
    | 'top-bottom'
    | 'middle-middle'
    | 'bottom-top'
    | 'bottom-middle'
    | 'bottom-bottom'
    | 'width'
    | 'height';
}

interface ChildBase extends Partial<Properties> {
  name: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** The point about which the object turns and scales, as shares of its size. */
  pivot?: [number, number];
  /** If true, x and y are the place of the pivot instead of the top left corner. */
  anchor?: boolean;
  /** Index of the group it belongs to. */
  group?: number;
  relations?: Relation[];
  rules?: PageRule[];
}

export interface TextStyle {
  fontSize: number;
  color: number;
  bold?: boolean;
  /** Outline, in design units. */
  stroke?: number;
  strokeColor?: number;
  /** Copy of the outline below the text, in design units. */
  drop?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /**
   * 'both': as wide and high as the text; 'height': wraps and is as high as the text; 'shrink': smaller letters
   * until it fits. A text that takes its own size stays where it is aligned: at its left edge, its middle or its right edge.
   */
  autoSize?: 'none' | 'both' | 'height' | 'shrink';
  /** Never wraps. */
  single?: boolean;
  /** Distance between lines, on top of the font's own. */
  leading?: number;
  letterSpacing?: number;
}

interface ImageChild extends ChildBase {
  kind: 'image';
  /** Name of a picture: of this package, or "<package>/<name>". */
  picture: string;
  fillMethod?: 'horizontal' | 'vertical' | 'radial';
}

export interface LoaderChild extends ChildBase {
  kind: 'loader';
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  fit?: 'none' | 'scale' | 'shrink' | 'cover' | 'stretch' | 'tile';
  autoSize?: boolean;
  fillMethod?: 'horizontal' | 'vertical' | 'radial';
}

type TextBase = Omit<ChildBase, keyof TextStyle> & TextStyle;

export interface TextChild extends TextBase {
  kind: 'text' | 'richtext';
  /** If true, the text has placeholders: "{name=default}". */
  template?: boolean;
}

interface InputChild extends TextBase {
  kind: 'input';
  prompt?: string;
  maxLength?: number;
  password?: boolean;
  multiline?: boolean;
}

export interface GraphChild extends ChildBase {
  kind: 'graph';
  shape?: 'rect' | 'ellipse';
  radius?: number;
  lineWidth?: number;
  lineColor?: number;
}

export interface GroupChild extends ChildBase {
  kind: 'group';
  /** Arranges the members in a row or a column. */
  layout?: 'row' | 'column';
  gap?: number;
  /** Hidden members take no room. */
  skipHidden?: boolean;
}

export interface ListChild extends ChildBase {
  kind: 'list';
  /** Address of the cell: "Common/ComItem". */
  cell?: string;
  /** 'wrap' fills a row and goes on below; 'wrap-down' fills a column and goes on to the right. */
  layout: 'column' | 'row' | 'wrap' | 'wrap-down';
  scroll?: Scroll;
  /** The content springs back when it is pulled past an end. */
  spring?: boolean;
  rowGap?: number;
  columnGap?: number;
  /** Cells in a line of a wrapping list; 0 or nothing: as many as fit. */
  perLine?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /** The list is as long as its cells. */
  fitContent?: boolean;
  /** What taps select, 'single' when left out. Check and radio buttons among the cells show it. */
  selection?: 'none' | 'single' | 'multiple';
  margin?: [number, number, number, number];
  /** Cells that the package describes. */
  rows?: InstanceData[];
}

/** Properties of a single instance. */
export interface InstanceData {
  title?: string;
  selectedTitle?: string;
  icon?: string;
  /** Pages by index of the instance's controllers. */
  pages?: Record<number, number>;
  /** Texts by name of the instance's children. */
  texts?: Record<string, string>;
}

export interface ComponentChild extends ChildBase, InstanceData {
  kind: 'component';
  /** Address: "Common/BtnNormal". */
  component: string;
  /** For a button: page of this component's controller that a tap shows. The button is selected while it is shown. */
  link?: { controller: number; page: number };
}

export type ChildData = ImageChild | LoaderChild | TextChild | InputChild | GraphChild | GroupChild | ListChild | ComponentChild;

export interface TransitionData {
  name: string;
  /** Starts whenever the component appears. */
  auto?: boolean;
  /** Number of runs; −1: for ever. Used for an automatic start, and when `play` gets no number. */
  times?: number;
  tracks: Track[];
  /** Moments in seconds for which code can set hooks, by name. */
  labels?: Record<string, number>;
}

/** Keys of one property of one child, by time in seconds. */
export interface Track {
  /** Index of the child; −1 for the component itself. */
  child: number;
  property: PropertyName;
  /** x and y are offsets from the object's place. */
  relative?: boolean;
  /** `ease`: curve on the way to this key. */
  keys: { time: number; value: number | boolean | string; ease?: string }[];
}
