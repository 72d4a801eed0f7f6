import * as f from './f';

export * from './f';
export { f };
