import type { PhonePicker } from './types';

type Chosen = { readonly name?: readonly string[]; readonly tel?: readonly string[] };
type ContactsManager = { select(properties: readonly ('name' | 'tel')[]): Promise<Chosen[]> };

/** Only browsers on phones have this. */
const { contacts } = navigator as { contacts?: ContactsManager };

export const phonePicker: PhonePicker = {
  available: contacts !== undefined,
  pickPhone: async () => {
    const [chosen] = (await contacts?.select(['name', 'tel'])) ?? [];
    const phone = chosen?.tel?.[0];
    return phone ? { name: chosen?.name?.[0] ?? '', phone } : null;
  },
};
