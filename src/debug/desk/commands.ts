// What has no button.
export * from './genMsgCode';
export * from './gifts';
export * from './reports';
