export * from './Channel';
export * from './ChannelConfig';
export * from './ChannelSDK';
export * from './DefaultChannelSDK';
export * from './Global';
export * from './Http';
export * from './NativeHost';
