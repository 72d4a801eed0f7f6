/** Controller methods for message declarations. Each declaration follows its comment line. */
export function stubs(declarations: string): string {
  const lines = declarations.split('\n');
  let code = '';
  for (let i = 0; i + 1 < lines.length; i += 2) {
    const comment = /\b[^*/]+/.exec(lines[i] as string)?.[0] ?? '';
    const [name = '', id = ''] = (lines[i + 1] as string).match(/\w+/g) ?? [];
    code += `    /**\n        * ${comment} ${id}\n        * @param\n        */\n`;
    if (/^(CS_|Req)/.test(name)) {
      code += `     ${name}() {\n            this.request<Msg.${name}>(MsgId.${name}, {\n              \n            });\n        }\n\n`;
    }
    if (/^(SC_|Res)/.test(name)) {
      code += `    @injectMsgId(MsgId.${name})\n        ${name}(msg: Msg.${name}) {\n            const st = this;\n            \n        }\n\n`;
    }
  }
  return code;
}

/** For developers, in the browser's console: shows the methods in a window, to be copied. */
export function genCode(declarations: string): void {
  const page = window.open('', '', 'width=800,height=800')?.document;
  const text = page?.createElement('pre');
  if (!page || !text) return;
  text.textContent = stubs(declarations);
  page.body.append(text);
}

Object.assign(globalThis, { genCode });
