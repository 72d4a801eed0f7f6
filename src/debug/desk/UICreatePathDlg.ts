import { UI_CreatePathDlg } from '../../auto/Test/UI_CreatePathDlg';
import { UI_SnakeNode } from '../../auto/Test/UI_SnakeNode';
import { type PathPlace, SnakePath } from '../../battle/role/snake/SnakePath';
import type { Point } from '../../engine';
import { bindUI, Cfg, fm, LayerType, log, TouchHandler } from '../../framework';
import { KitGraph } from '../../uikit';
import { numberIn } from './numberIn';
import { fromTable, pathText, tablePath } from './paths';
import { copySource } from './source';

declare module '../../framework' {
  interface Screens {
    UI_CreatePathDlg: UICreatePathDlg;
  }
}

/** Distance between two markers, and their speed per second. */
const SPACE = 80;
const SPEED = 120;
const place: PathPlace = { x: 0, y: 0, angle: 0 };

/** Draws the path of a dragon, point by point, and lets markers run along it. */
@bindUI()
export class UICreatePathDlg extends UI_CreatePathDlg {
  override trayName = LayerType.dlg;
  readonly #touch = new TouchHandler(true);
  #dots: KitGraph[] = [];
  #path: Point[] = [];
  /** The same path, as the dragon follows it. */
  readonly #track = new SnakePath();
  #markers: UI_SnakeNode[] = [];
  #way = 0;

  override onCreate(): void {
    this.#touch.initToucher(this.bg.node, this, false);
    this.schedule((dt) => this.#run(dt));
  }

  override onDispose(): void {
    this.#touch.dispose();
  }

  /** Sets a point where the finger leaves the screen. */
  onTouchEnd(x: number, y: number): void {
    const { dot } = this;
    const mark = new KitGraph();
    mark.setSize(dot.width, dot.height);
    mark.color = dot.color;
    mark.setShape('rect');
    mark.setPosition(Math.floor(x), Math.floor(y));
    this.addChild(mark);
    this.#dots.push(mark);
  }

  /** Takes the path of the dragon with the entered id, or without an id the points on the screen. */
  tap_btn_loong(): void {
    this.#stop();
    const id = numberIn(this.input_id);
    const row = id > 0 ? Cfg.get('LoongHead', id, true) : undefined;
    if (id > 0 && !row) {
      fm.uiCtrl.showMsgTxt('错误ID');
      return;
    }
    this.#path = row ? row.mapArr.map(fromTable) : this.#dots.map(({ x, y }) => ({ x, y }));
    this.#start();
  }

  tap_btn_output(): void {
    const text = pathText(this.#path);
    if (!text) {
      fm.uiCtrl.showMsgTxt('请先生成路径');
      return;
    }
    log('猎龙轨迹：', text);
    fm.sdkCtrl.copy(JSON.stringify(text));
  }

  tap_btn_source(): void {
    if (this.#path.length) copySource({ mapArr: tablePath(this.#path) });
    else fm.uiCtrl.showMsgTxt('请先生成路径');
  }

  tap_btn_clear(): void {
    this.#stop();
    for (const mark of this.#dots) mark.dispose();
    this.#dots = [];
    this.#path = [];
  }

  /** Creates as many markers as fit on the path. They are invisible until they start. */
  #start(): void {
    this.#track.setSnakePath(this.#path.map(({ x, y }) => [x, y]));
    const count = Math.floor(this.#track.length / SPACE);
    this.#markers = Array.from({ length: count }, () => {
      const marker = UI_SnakeNode.createInstance() as UI_SnakeNode;
      marker.setPivot(0.5, 0.5, true);
      marker.visible = false;
      this.addChild(marker);
      return marker;
    });
    if (!count) fm.uiCtrl.showMsgTxt('请先点出路径');
  }

  #stop(): void {
    for (const marker of this.#markers) marker.dispose();
    this.#markers = [];
    this.#way = 0;
  }

  /** Moves the markers. After the end of the path a marker starts again. */
  #run(dt: number): void {
    this.#way += dt * SPEED;
    this.#markers.forEach((marker, i) => {
      const way = this.#way - i * SPACE;
      if (way < 0) return;
      this.#track.locate(way % (this.#markers.length * SPACE), place);
      marker.visible = true;
      marker.setPosition(place.x, place.y);
      marker.rotation = place.angle;
    });
  }
}
