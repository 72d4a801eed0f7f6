import type { Material } from '../../engine';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Waiting } from './BaseTickMgr';
import { game_bundle } from './GameBundle';

const path = (name: string): string => `shader/materials/${name}`;

export class MatRes extends BaseRes {
  constructor(
    url: string,
    readonly mat: Material,
  ) {
    super(url);
  }

  protected override release(): void {
    game_bundle.release(path(this.url), 'material');
  }
}

/** Materials by name, such as "fix_red". */
class MatMgr extends BaseTickMgr<MatRes> {
  loadMat(name: string, ...waiting: Waiting): void {
    const start = (finish: Fetched<MatRes>): void =>
      game_bundle.load(
        path(name),
        'material',
        (mat) => finish(() => new MatRes(name, mat)),
        () => finish(() => null),
      );
    this.load(name, start, ...waiting);
  }

  /** Returns the entry, and adds a reference. */
  getMat(name: string): MatRes | undefined {
    return this.getRes(name);
  }
}

export const matMgr = new MatMgr();
