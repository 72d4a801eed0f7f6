// The testers' tools. Players never load this part of the script.
import { fm } from '../../framework';
import * as desk from './commands';

import.meta.glob(['./UI*.ts', '../battle/*.ts', '!../**/*.test.ts'], { eager: true });

/** For the console: `desk.initItems()`, `fm.debugCtrl.CS_Test_GetRune(10)`. */
Object.assign(globalThis, { fm, desk });
