export enum RedEvent {
  /** Emitted by the root of the red dots for every node that changes: (key, value). */
  Red_Change = 'red_change',
}

export enum GameRedConst {
  Game_Red_Roog = '_game_red_root_',
}
