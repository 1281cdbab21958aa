import { readXml } from './readXml';

/** The texts that cells refer to. */
export function sharedStrings(xml: string): string[] {
  const strings: string[] = [];
  let text = '';
  let isText = false;
  let isPronunciation = false;
  readXml(xml, {
    open: (name) => {
      isText = name === 't' && !isPronunciation;
      if (name === 'rPh') isPronunciation = true;
      else if (name === 'si') text = '';
    },
    close: (name) => {
      isText = false;
      if (name === 'rPh') isPronunciation = false;
      else if (name === 'si') strings.push(text.trim());
    },
    text: (piece) => {
      if (isText) text += piece;
    },
  });
  return strings;
}
