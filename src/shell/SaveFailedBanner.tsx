import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from '@/platform/announce';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { retrySaves } from '@/storage/persistence';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { tell } from '@/ui/dialog/dialog';

const TITLE = 'Vellumary couldn’t save your latest changes';
const BODY = `They’re still here and Vellumary keeps trying. If ${device.itself} is nearly full, free up some space. Export a backup to keep a copy.`;
const STILL_FAILING =
  'Your changes are still here. Vellumary will keep trying. Export a backup to keep a copy.';

/** Shown over every screen while saving fails. */
export function SaveFailedBanner() {
  const failing = useNotes((notes) => notes.saveFailed);
  return failing ? <Banner /> : null;
}

function Banner() {
  const { top } = useSafeAreaInsets();
  const styles = themed(useTheme());
  const font = useUIFont();
  const [saving, setSaving] = useState(false);

  useEffect(() => announce(`${TITLE}. ${BODY}`), []);

  const retry = async () => {
    setSaving(true);
    const saved = await retrySaves();
    setSaving(false);
    if (!saved) await tell('Still couldn’t save', STILL_FAILING);
  };

  return (
    <View style={[plain.overlay, { top: top + 6 }]} pointerEvents="box-none">
      <View role="alert" style={styles.card}>
        <Text style={[font('600', 14, 20), styles.text]}>{TITLE}</Text>
        <Text style={[font('500', 13, 18), styles.text]}>{BODY}</Text>
        <View style={plain.buttons}>
          <Pressable
            role="button"
            aria-label="Retry saving"
            disabled={saving}
            style={[styles.button, saving && plain.busy]}
            onPress={() => void retry()}
          >
            <Text style={[font('600', 14), styles.text]}>{saving ? 'Saving…' : 'Retry'}</Text>
          </Pressable>
          <Pressable role="button" style={styles.button} onPress={() => void exportBackup()}>
            <Text style={[font('600', 14), styles.text]}>Export Backup</Text>
          </Pressable>
        </View>
      </View>
    </View>
  );
}

async function exportBackup(): Promise<void> {
  const permit = await askPermit('all notes');
  if (!permit) return;
  try {
    const { shareBackup } = await import('@/storage/backups');
    await shareBackup(permit);
  } catch {
    await tell('Couldn’t export', 'Your changes are still here. Try exporting again.');
  }
}

const plain = StyleSheet.create({
  overlay: { position: 'absolute', left: 12, right: 12, alignItems: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  busy: { opacity: 0.6 },
});

const themed = makeStyles(({ colors }) => ({
  card: {
    width: '100%',
    maxWidth: 560,
    gap: 4,
    padding: 14,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.warnBorder,
    backgroundColor: colors.warnBackground,
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.18)',
  },
  text: { color: colors.warnText },
  button: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: colors.warnText,
  },
}));
