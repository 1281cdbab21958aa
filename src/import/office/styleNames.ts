import { attribute, readXml } from './readXml';

const idOf = attribute('styleId');
const valOf = attribute('val');

/**
 * What Word itself calls the styles of a document. Their ids are in the language of whoever wrote it:
 * a German "heading 1" is "berschrift1".
 */
export function styleNames(styles: string): ReadonlyMap<string, string> {
  const names = new Map<string, string>();
  let id = '';
  readXml(styles, {
    open: (name, attributes) => {
      if (name === 'style') id = idOf(attributes) ?? '';
      else if (name === 'name') names.set(id, valOf(attributes) ?? '');
    },
  });
  return names;
}
