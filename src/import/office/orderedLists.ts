import { attribute, readXml } from './readXml';

const valOf = attribute('val');
const levelOf = attribute('ilvl');
const definitionIdOf = attribute('abstractNumId');
const listIdOf = attribute('numId');

/** The numbering ids of a Word document whose lists are numbered, not bulleted. */
export function orderedLists(numbering: string): ReadonlySet<string> {
  const formats = new Map<string, string>();
  const ordered = new Set<string>();
  let definition: string | undefined;
  let list: string | undefined;
  let level: string | undefined;
  readXml(numbering, {
    open: (name, attributes) => {
      if (name === 'abstractNum') definition = definitionIdOf(attributes);
      else if (name === 'num') list = listIdOf(attributes);
      else if (name === 'lvl') level = levelOf(attributes);
      else if (name === 'numFmt' && definition !== undefined) {
        // The outermost level decides, wherever it stands.
        if (level === '0' || !formats.has(definition)) {
          formats.set(definition, valOf(attributes) ?? 'bullet');
        }
      } else if (name === 'abstractNumId' && list !== undefined) {
        const format = formats.get(valOf(attributes) ?? '') ?? 'bullet';
        if (format !== 'bullet' && format !== 'none') ordered.add(list);
      }
    },
    close: (name) => {
      if (name === 'abstractNum') definition = undefined;
      else if (name === 'num') list = undefined;
    },
  });
  return ordered;
}
