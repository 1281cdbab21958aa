import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { readForeignFile } from '@/import/entry/readForeignFile';
import { reviewInstead } from '@/import/entry/review';
import { failMessage } from '@/import/failMessage';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { useRouteTexts } from '../useRouteTexts';

/** Reads a file that another application shared with this one, or opened with it. */
export function ImportOpen() {
  const { uri = '', name = '' } = useRouteTexts<{ uri: string; name: string }>();
  const theme = useTheme();
  const styles = themed(theme);
  const [failure, setFailure] = useState('');
  const isInFront = useIsFocused();

  const read = useEffectEvent(async (signal: AbortSignal) => {
    try {
      const doc = await readForeignFile(uri, name, signal);
      if (!signal.aborted) reviewInstead(doc);
    } catch (error) {
      if (!signal.aborted) setFailure(failMessage(error, 'Vellumary couldn’t read that file.'));
    }
  });
  useEffect(() => {
    const stopper = new AbortController();
    // The review takes the place of the sheet in front. One below a later file waits for its turn.
    if (uri && isInFront) void read(stopper.signal);
    return () => stopper.abort();
  }, [uri, isInFront]);

  return (
    <CancelSheet title="Import to Pages">
      <View style={styles.middle} aria-live="polite">
        {!failure && (
          <ActivityIndicator aria-label="Reading" size="large" color={theme.colors.secondary} />
        )}
        <Text style={styles.words}>{failure || 'Reading it on this device…'}</Text>
      </View>
    </CancelSheet>
  );
}

const themed = makeStyles(({ colors }) => ({
  middle: { alignItems: 'center', gap: 16, paddingHorizontal: 24, paddingVertical: 120 },
  words: { fontSize: 17, lineHeight: 24, textAlign: 'center', color: colors.secondary },
}));
