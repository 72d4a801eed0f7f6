// The form in which the content build hands UI packages to the kit: a `.bin` is the JSON text of a PackageData.

export interface PackageData {
  /** Eight letters and digits; with an item's id it makes the address "ui://<id><item id>". */
  id: string;
  name: string;
  /** Picture files beside the `.bin`, such as "Common_0.png". */
  pages: string[];
  /** Width and height of pages that no first screen needs, by number: on the way into the game they may come later. */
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
  /** Left, top, right, bottom: what keeps its size when the picture is stretched. */
  slice?: [number, number, number, number];
  tile?: boolean;
}

export interface ComponentData {
  id: string;
  name: string;
  /**
   * The kit drives children by their names: a button's `title` and `icon`; `bar` and `title` of a progress bar;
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
  /** Size of a button while a finger is on it, such as 0.94, where no page of its own shows that. */
  press?: number;
  controllers: ControllerData[];
  /** In display order: children are bound by their index here. */
  children: ChildData[];
  transitions: TransitionData[];
}

export type Scroll = 'x' | 'y' | 'both';

/** A button's own state is the controller "button", as a rule the first: 0 up, 1 down or selected, 2 over, 3 selected and over. */
export interface ControllerData {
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
  /** Of a text, or the tint of a picture. */
  color: number;
  strokeColor: number;
  fontSize: number;
  text: string;
  /** Of an image, a loader or a button: address of a picture. */
  icon: string;
  /** Of a filled picture, 0 to 1. */
  fill: number;
}

export type PropertyName = keyof Properties;

/** While `controller` shows page n, the object has `values[n]`; null leaves the object's own value. */
export interface PageRule<P extends PropertyName = PropertyName> {
  controller: number;
  property: P;
  values: (Properties[P] | null)[];
  /** Seconds in which numbers glide to the new page's value; 0 when left out. */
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
  /** 0 to 1 of the size: the point about which the object turns and scales. */
  pivot?: [number, number];
  /** x and y speak of the pivot instead of the top left corner. */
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

export interface ImageChild extends ChildBase {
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
  /** Holds placeholders: "{name=default}". */
  template?: boolean;
}

export interface InputChild extends TextBase {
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
  /** Lines its members up instead of only holding them together. */
  layout?: 'row' | 'column';
  gap?: number;
  /** Hidden members give up their place. */
  skipHidden?: boolean;
}

export interface ListChild extends ChildBase {
  kind: 'list';
  /** Address of the cell: "Common/ComItem". */
  cell?: string;
  /** 'wrap' fills a row and goes on below; 'wrap-down' fills a column and goes on to the right. */
  layout: 'column' | 'row' | 'wrap' | 'wrap-down';
  scroll?: Scroll;
  /** Springs back when it is pulled past an end. */
  spring?: boolean;
  rowGap?: number;
  columnGap?: number;
  /** Cells in a line of a wrapping list; 0 or nothing: as many as fit. */
  perLine?: number;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /** As long as its cells. */
  fitContent?: boolean;
  /** What taps select, 'single' when left out. Check and radio buttons among the cells show it. */
  selection?: 'none' | 'single' | 'multiple';
  margin?: [number, number, number, number];
  /** Cells that the package holds already. */
  rows?: InstanceData[];
}

/** What a placed component carries of its own. */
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
  /** A button that shows and chooses a page of this component's controller. */
  link?: { controller: number; page: number };
}

export type ChildData = ImageChild | LoaderChild | TextChild | InputChild | GraphChild | GroupChild | ListChild | ComponentChild;

export interface TransitionData {
  name: string;
  /** Starts whenever the component appears. */
  auto?: boolean;
  /** Runs; −1 for ever. Of an automatic start, or when `play` is not told. */
  times?: number;
  tracks: Track[];
  /** Moments that code can hook into. */
  labels?: Record<string, number>;
}

/** Keys of one property of one child, by time in seconds. */
export interface Track {
  /** Index of the child; −1 for the component itself. */
  child: number;
  property: PropertyName;
  /** x and y displace the object from its place, to which it returns at 0. */
  relative?: boolean;
  /** `ease` names the curve on the way to the key. */
  keys: { time: number; value: number | boolean | string; ease?: string }[];
}
