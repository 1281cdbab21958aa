import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { currentAppState } from '@/platform/appState';
import { findOwnerProof, hasScreenLock } from '@/platform/authentication';
import type { OwnerProof } from '@/platform/authentication/types';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { promptOwner } from '../pageLock/askOwner';

const LABELS = { face: 'Unlock with face', fingerprint: 'Unlock with fingerprint' } as const;
const ICONS = { face: 'face-recognition', fingerprint: 'fingerprint' } as const;

const SAFE = 'Your notes are safe and sound';
const NO_PROOF =
  'A browser can’t check who you are. Your notes are out of sight here, but not safe from anyone who uses this computer.';
const NO_SCREEN_LOCK =
  'This phone has no screen lock, so Vellumary can’t check it’s you. Add one in Settings › Security, then unlock. Your notes are all still here.';

/** Asks the phone's owner to unlock: when pressed, and once by itself when it appears. */
export function UnlockButton() {
  const theme = useTheme();
  const styles = themed(theme);
  const [proof, setProof] = useState<OwnerProof>();
  const [hasLock, setHasLock] = useState(true);
  const way = proof === 'face' || proof === 'fingerprint' ? proof : null;
  const warning = hasLock ? (proof === null ? NO_PROOF : null) : NO_SCREEN_LOCK;
  const label = way ? LABELS[way] : 'Unlock';

  const unlock = async (isPressed: boolean) => {
    const passed = await promptOwner('Unlock Vellumary', async () => isPressed);
    if (!passed) setHasLock(await hasScreenLock());
  };

  const begin = useEffectEvent(() => {
    void findOwnerProof().then(setProof);
    if (currentAppState() === 'active') void unlock(false);
  });
  useEffect(() => begin(), []);

  return (
    <View style={styles.column}>
      <Touchable
        role="button"
        aria-label={way ? label : 'Unlock Vellumary'}
        onPress={() => void unlock(true)}
        style={styles.button}
      >
        {way && <Icon md={ICONS[way]} size={22} color={theme.colors.accentSoftText} />}
        <Text style={styles.label}>{label}</Text>
      </Touchable>
      <Text role="status" style={[styles.line, warning !== null && styles.warning]}>
        {warning ?? SAFE}
      </Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  column: { alignItems: 'center', gap: 16, maxWidth: 340 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingHorizontal: 26,
    borderRadius: 25,
    backgroundColor: colors.accentSoft,
  },
  label: { ...brand.searchTitle, fontSize: 17, lineHeight: 23, color: colors.accentSoftText },
  line: { ...brand.address, minHeight: 18, textAlign: 'center', color: colors.endLine },
  warning: { color: colors.text },
}));
