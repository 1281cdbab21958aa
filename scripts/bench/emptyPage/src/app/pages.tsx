import { useState } from 'react';
import { Pressable, ScrollView, Text } from 'react-native';

const ROWS = Array.from({ length: 500 }, (_, index) => `List ${499 - index}`);
const names = new Intl.Collator();

/** As many plain rows as there are pages, to open and to sort. */
export default function Pages() {
  const [open, setOpen] = useState(false);
  const [byName, setByName] = useState(false);
  const rows = byName ? ROWS.toSorted(names.compare) : ROWS;
  return (
    <ScrollView>
      <Pressable role="tab" aria-label="Pages" onPress={() => setOpen(true)}>
        <Text>Pages</Text>
      </Pressable>
      <Pressable role="button" aria-label="Sort">
        <Text>Sort</Text>
      </Pressable>
      <Pressable role="menuitem" aria-label="Edited" onPress={() => setByName(false)}>
        <Text>Edited</Text>
      </Pressable>
      <Pressable role="menuitem" aria-label="A–Z" onPress={() => setByName(true)}>
        <Text>A–Z</Text>
      </Pressable>
      {open &&
        rows.map((row) => (
          <Pressable key={row} role="button" aria-label={row}>
            <Text>{row}</Text>
            <Text>Edited yesterday</Text>
          </Pressable>
        ))}
    </ScrollView>
  );
}
