import { isPlainRecord, type PlainRecord } from './checkValues';

/** The value of a text, or undefined when it isn't JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export function parseRecord(text: string): PlainRecord | null {
  const value = parseJson(text);
  return isPlainRecord(value) ? value : null;
}
