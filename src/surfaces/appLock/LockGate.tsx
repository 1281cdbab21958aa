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

/** Covers the application until its owner is there, and while somebody may look at it from outside. */
export function LockGate() {
  const theme = useTheme();
  const cover = useAppCover();
  const isLocked = cover === 'lock';

  useEffect(() => {
    if (!isLocked) return;
    // What is typed or chosen next would still reach the note.
    dismissKeyboard();
    closeDateDialogs();
    const [giveBack, giveKeys] = [holdBack(), keys.hold()];
    return () => {
      giveBack();
      giveKeys();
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

/** Nothing behind the gate goes back. The last to listen comes first, so this waits for all others. */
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
