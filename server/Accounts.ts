import type { Account } from './core/World';
import type { Id } from './Store';

/** Accounts by open id. Each is read when somebody logs in with it, because most are played for a day and never again. */
export class Accounts extends Map<Id, Account> {
  /** `read` adds an account from the database, if it is there. */
  constructor(private readonly read: (openId: Id) => void) {
    super();
  }

  override get(openId: Id): Account | undefined {
    if (!this.has(openId)) this.read(openId);
    return super.get(openId);
  }
}
