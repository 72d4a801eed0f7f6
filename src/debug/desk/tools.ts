// The testers' tools: a part of the script that no player loads.
import.meta.glob(['./UI*.ts', '../battle/*.ts', '!../**/*.test.ts'], { eager: true });

export * from './genMsgCode';
export * from './gifts';
export * from './reports';
