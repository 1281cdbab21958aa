import { useState } from 'react';
import { Pressable, ScrollView, Text, TextInput, View } from 'react-native';

const ITEMS = Array.from({ length: 300 }, (_, index) => `Item ${index}`);

/** A long checklist without anything around it. */
export default function List() {
  const [done, setDone] = useState<ReadonlySet<string>>(new Set());
  const [writing, setWriting] = useState(false);
  const toggle = (item: string) => setDone((items) => items.symmetricDifference(new Set([item])));
  return (
    <ScrollView>
      {ITEMS.map((item) => (
        <View key={item} style={{ flexDirection: 'row' }}>
          <Pressable
            role="checkbox"
            aria-label={item}
            aria-checked={done.has(item)}
            onPress={() => toggle(item)}
          >
            <Text>{done.has(item) ? '✓' : '○'}</Text>
          </Pressable>
          {writing ? (
            <TextInput defaultValue={item} />
          ) : (
            <Text onPress={() => setWriting(true)}>{item}</Text>
          )}
        </View>
      ))}
    </ScrollView>
  );
}
