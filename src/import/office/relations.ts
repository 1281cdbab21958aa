import { attribute, readXml } from './readXml';

const idOf = attribute('Id');
const targetOf = attribute('Target');

/** The targets of a document's parts and links, by relationship id. */
export function relations(xml: string): ReadonlyMap<string, string> {
  const targets = new Map<string, string>();
  readXml(xml, {
    open: (name, attributes) => {
      if (name === 'Relationship') targets.set(idOf(attributes) ?? '', targetOf(attributes) ?? '');
    },
  });
  return targets;
}
