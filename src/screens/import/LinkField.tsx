import { useState } from 'react';
import { View } from 'react-native';
import { SheetButton } from '@/ui/sheet/SheetButton';
import { TextRow } from '@/ui/sheet/TextRow';
import type { ReadKind } from './useReading';

type LinkFieldProps = { busy: ReadKind | null; onLink: (link: string) => void };

export function LinkField({ busy, onLink }: LinkFieldProps) {
  const [link, setLink] = useState('');
  const isBlank = link.trim() === '';
  const submit = () => {
    if (!isBlank) onLink(link);
  };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', paddingRight: 12 }}>
      <View style={{ flex: 1 }}>
        <TextRow
          autoFocus
          aria-label="Link to import"
          placeholder="Paste or type a link"
          value={link}
          onChangeText={setLink}
          onSubmitEditing={submit}
          submitBehavior="submit"
          returnKeyType="go"
          keyboardType="url"
          inputMode="url"
          autoCapitalize="none"
          autoCorrect={false}
        />
      </View>
      <SheetButton
        label="Import"
        filled={!isBlank}
        busy={busy === 'link'}
        disabled={isBlank || busy !== null}
        onPress={submit}
      />
    </View>
  );
}
