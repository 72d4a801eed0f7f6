/** A deliberate fault, to test how the client handles errors. */
export interface Fault {
  do:
    | 'late' // the answer comes after `ms`
    | 'silent' // carried out, never answered
    | 'dropBefore' // the connection breaks, nothing was done
    | 'dropAfter' // carried out, then the connection breaks
    | 'refuse' // refused with `text`
    | 'kick' // the connection is ended with `text`
    | 'noConnect'; // new connections to the path `route` are turned away
  /** Default for player and route: any. */
  openId?: string;
  route?: string;
  /** How many requests the fault strikes. Default: 1. */
  times?: number;
  ms?: number;
  text?: string;
}

export class Faults {
  private readonly waiting: Fault[] = [];

  add(fault: Fault): void {
    this.waiting.push({ ...fault, times: fault.times ?? 1 });
  }

  /** The fault for this request, if there is one. Lowers its `times` by one. */
  take(route: string, openId: string): Required<Fault> | undefined {
    return this.use((fault) => fault.do !== 'noConnect' && matches(fault.route, route) && matches(fault.openId, openId));
  }

  refusesConnection(path: string): boolean {
    return this.use((fault) => fault.do === 'noConnect' && matches(fault.route, path)) !== undefined;
  }

  private use(strikes: (fault: Fault) => boolean): Required<Fault> | undefined {
    const at = this.waiting.findIndex(strikes);
    const fault = this.waiting[at];
    if (!fault) return undefined;
    fault.times = (fault.times ?? 1) - 1;
    if (fault.times <= 0) this.waiting.splice(at, 1);
    return { openId: '', route: '', ms: 0, text: '', ...fault, times: fault.times };
  }
}

const matches = (wanted: string | undefined, value: string): boolean => wanted === undefined || wanted === value;
