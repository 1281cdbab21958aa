import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { readForeignFile } from '@/import/entry/readForeignFile';
import { reviewInstead } from '@/import/entry/review';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { failMessage } from './failMessage';

/** Reads a file that another application opened with this one. */
export function ImportOpen() {
  const { uri = '' } = useLocalSearchParams<{ uri?: string }>();
  const theme = useTheme();
  const styles = themed(theme);
  const [failure, setFailure] = useState('');

  const read = useEffectEvent(async (isWanted: () => boolean) => {
    try {
      const doc = await readForeignFile({ address: uri });
      if (isWanted()) reviewInstead(doc);
    } catch (error) {
      setFailure(failMessage(error, 'Vellumary couldn’t read that file.'));
    }
  });
  useEffect(() => {
    let wanted = true;
    if (uri) void read(() => wanted);
    return () => {
      wanted = false;
    };
  }, [uri]);

  return (
    <CancelSheet title="Import to Pages">
      <View style={styles.middle} aria-live="polite">
        {!failure && <ActivityIndicator size="large" color={theme.colors.secondary} />}
        <Text style={styles.words}>{failure || 'Reading it on this device…'}</Text>
      </View>
    </CancelSheet>
  );
}

const themed = makeStyles(({ colors }) => ({
  middle: { alignItems: 'center', gap: 16, paddingHorizontal: 24, paddingVertical: 120 },
  words: { fontSize: 17, lineHeight: 24, textAlign: 'center', color: colors.secondary },
}));
