/** Turns the key of a resource into the address of a remote file. */
export interface RemoteUtil {
  getBin(path: string): string;
  getPng(path: string): string;
  getJpg(path: string): string;
  getMcPng(key: string): string;
  getMcPlist(key: string): string;
  /** A sound effect. */
  getAudio(key: string): string;
  getWavAudio(key: string): string;
  /** A music track. */
  getMp3Audio(key: string): string;
  getSpinePng(key: string): string;
  getSpineAtlas(key: string): string;
  getSpineJson(key: string): string;
  getSpineSkel(key: string): string;
}
