import { useEffect } from 'react';
import { View } from 'react-native';
import { LogoMark } from '@/brand/LogoMark';
import { leaveApplication, onBack } from '@/platform/back';
import { after } from '@/platform/clock';
import { closeDateDialogs } from '@/platform/dateDialogs';
import { dismissKeyboard } from '@/platform/keyboard';
import { keys } from '@/platform/keys';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { UnlockButton } from './UnlockButton';
import { useAppCover } from './useAppCover';

/** Covers the application until its owner unlocks it, and in the list of recent applications. */
export function LockGate() {
  const theme = useTheme();
  const cover = useAppCover();
  const isLocked = cover === 'lock';

  useEffect(() => {
    if (!isLocked) return;
    // An open keyboard or date dialog would still change the note.
    dismissKeyboard();
    closeDateDialogs();
    const releaseBack = holdBack();
    const releaseKeys = keys.hold();
    return () => {
      releaseBack();
      releaseKeys();
    };
  }, [isLocked]);

  if (!cover) return null;
  return (
    <View
      role="dialog"
      aria-modal
      aria-label="Vellumary is locked"
      accessibilityViewIsModal
      style={themed(theme).gate}
    >
      <LogoMark size={114} color={theme.colors.text} hop={isLocked} />
      {isLocked && <UnlockButton />}
    </View>
  );
}

/**
 * Makes going back leave the application, not the screen behind the gate. The latest listener is called first, so
 * this one is added after those of the screens.
 */
function holdBack(): () => void {
  let stop = () => {};
  const cancel = after(0, () => {
    stop = onBack(leaveApplication);
  });
  return () => {
    cancel();
    stop();
  };
}

const themed = makeStyles(({ colors }) => ({
  gate: {
    position: 'absolute',
    inset: 0,
    zIndex: 100,
    elevation: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 40,
    padding: 32,
    backgroundColor: colors.background,
  },
}));
