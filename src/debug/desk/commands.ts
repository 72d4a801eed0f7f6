// Functions without a button, for the browser's console.
export * from './genMsgCode';
export * from './gifts';
export * from './reports';
