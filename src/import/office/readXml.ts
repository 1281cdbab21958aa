import { decodeEntities } from '@/model/text/decodeEntities';

const SPACE = 32;
const COLON = 58;

type Visitor = {
  /** An element begins. One without content ends at once. */
  readonly open: (name: string, attributes: string) => void;
  readonly close?: (name: string) => void;
  readonly text?: (text: string) => void;
};

/**
 * Goes through the elements and the words of an XML document in their order. Names come without their
 * prefix, which every program may choose.
 */
export function readXml(xml: string, { open, close, text }: Visitor): void {
  let at = 0;
  while (at < xml.length) {
    const start = xml.indexOf('<', at);
    if (start === -1) return;
    if (text && start > at) text(decodeEntities(xml.slice(at, start)));
    const mark = xml[start + 1];
    const last = mark === '!' ? endOfSpecial(xml, start) : '>';
    const end = xml.indexOf(last, start);
    if (end === -1) return;
    at = end + last.length;
    if (mark === '/') {
      close?.(nameIn(xml, start + 2, end));
    } else if (last === ']]>') {
      text?.(xml.slice(start + 9, end));
    } else if (mark !== '!' && mark !== '?') {
      const isEmpty = xml[end - 1] === '/';
      const tagEnd = isEmpty ? end - 1 : end;
      const name = nameIn(xml, start + 1, tagEnd);
      open(name, xml.slice(xml.indexOf(name, start) + name.length, tagEnd));
      if (isEmpty) close?.(name);
    }
  }
}

function nameIn(xml: string, from: number, end: number): string {
  let begin = from;
  for (let at = from; at < end; at++) {
    const code = xml.charCodeAt(at);
    if (code <= SPACE) return xml.slice(begin, at);
    if (code === COLON) begin = at + 1;
  }
  return xml.slice(begin, end);
}

function endOfSpecial(xml: string, start: number): string {
  if (xml.startsWith('<!--', start)) return '-->';
  return xml.startsWith('<![CDATA[', start) ? ']]>' : '>';
}

/** Finds an attribute's value among those of an element; its prefix may be any. */
export function attribute(name: string): (attributes: string) => string | undefined {
  const pattern = new RegExp(`\\s(?:[\\w.-]+:)?${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)')`);
  return (attributes) => {
    const found = pattern.exec(attributes);
    const value = found?.[1] ?? found?.[2];
    return value === undefined ? undefined : decodeEntities(value);
  };
}
