import { attribute, readXml } from './readXml';

const idOf = attribute('Id');
const targetOf = attribute('Target');

/** Where the parts and the links of a document lead, by the ids that it knows them by. */
export function relations(xml: string): ReadonlyMap<string, string> {
  const targets = new Map<string, string>();
  readXml(xml, {
    open: (name, attributes) => {
      if (name === 'Relationship') targets.set(idOf(attributes) ?? '', targetOf(attributes) ?? '');
    },
  });
  return targets;
}
