/** Matches `Battle_Start: { Req: 'battle.start', CS: 'CSStart', SC: 'SCStart' },` with single or double quotes. */
const entry =
  /(?<name>\w+)\s*:\s*\{.*\bReq\s*:\s*["'](?<route>[\w.]+)["'].*\bCS\s*:\s*["'](?<request>[\w.]*)["'].*\bSC\s*:\s*["'](?<answer>[\w.]*)["']/;

/** Methods for lines of the route table, to be copied into a controller. */
export function genMsgCode(code: string): string {
  const lines = code.split(/\r?\n/).filter((line) => line.trim());
  const text = lines.map(methodsOf).join('\n');
  const page = window.open('', '', 'width=800,height=800');
  if (page) page.document.body.append(Object.assign(page.document.createElement('pre'), { textContent: text }));
  return text;
}

function methodsOf(line: string): string {
  const { name, request, answer } = entry.exec(line)?.groups ?? {};
  if (!name) throw new Error(`no entry of the route table: ${line}`);
  const body = request ? '{}' : 'null';
  const type = answer && answer !== 'Status' ? answer : '';
  return `  CS_${name}(): void {
    Server.request(Msg_Protocol.${name}, ${body}, (${type && 'answer'}) => this.SC_${name}(${type && 'answer'}));
  }

  SC_${name}(${type && `_answer: ${type}`}): void {
    // TODO: SC_${name}
  }
`;
}
