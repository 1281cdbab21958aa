import { Pressable, Text } from 'react-native';
import { writeSegment } from '@/editor/edits/writeNote';
import type { TableSegment } from '@/model/records';
import { addCrew, crewColumns } from '@/model/rows/crew';
import { phonePicker } from '@/platform/contacts';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { tell } from '@/ui/dialog/dialog';
import { selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { tableStyles } from './tableStyles';

type AddFromContactsProps = { blockId: string; seg: TableSegment };

/** Adds a contact from the phone to a table of people. */
export function AddFromContacts({ blockId, seg }: AddFromContactsProps) {
  const styles = tableStyles(useTheme());
  const ink = useAccentInk();
  const add = () =>
    addContact(blockId, seg.id).catch(() =>
      tell('Couldn’t add from Contacts', 'Try picking the contact again.'),
    );
  return (
    <Pressable
      role="button"
      hitSlop={8}
      style={({ pressed }) => [styles.contacts, pressed && { opacity: 0.5 }]}
      onPress={() => void add()}
    >
      <Icon fallback="person-add" size={16} color={ink} />
      <Text style={[styles.add, { color: ink }]}>Add from Contacts</Text>
    </Pressable>
  );
}

async function addContact(blockId: string, segId: string): Promise<void> {
  const contact = await phonePicker.pickPhone();
  if (!contact) return;
  let isListed = false;
  // The table may have changed while the contacts were open.
  writeSegment(blockId, segId, (table) => {
    const crew = table.type === 'table' && crewColumns(table.items[0]?.cells ?? []);
    if (!crew) return table;
    const items = addCrew(table.items, crew, contact);
    isListed = items === table.items;
    return isListed ? table : { ...table, items };
  });
  if (isListed) await tell(`${contact.name} is already on the list`, '');
  else void selectionAsync();
}
