import { attribute, readXml } from './readXml';

const idOf = attribute('styleId');
const valOf = attribute('val');

export type Style = {
  /** What Word itself calls it. */
  readonly name: string;
  /** The id of the numbering that each of its paragraphs has. */
  readonly numbering: string;
};

/**
 * The styles of a document by their ids. These depend on the language of the Word that wrote it: a German
 * "heading 1" has the id "berschrift1".
 */
export function stylesIn(xml: string): ReadonlyMap<string, Style> {
  const styles = new Map<string, Style>();
  let id = '';
  const add = (change: Partial<Style>) =>
    styles.set(id, { name: '', numbering: '', ...styles.get(id), ...change });
  readXml(xml, {
    open: (name, attributes) => {
      if (name === 'style') id = idOf(attributes) ?? '';
      else if (name === 'name') add({ name: valOf(attributes) ?? '' });
      else if (name === 'numId') add({ numbering: valOf(attributes) ?? '' });
    },
  });
  return styles;
}
