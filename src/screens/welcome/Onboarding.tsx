import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { crashReportsAvailable } from '@/surfaces/crashReports/crashReports';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';
import { Touchable } from '@/ui/Touchable';
import { useTurn } from '@/ui/timing/useTurn';
import { useBack } from '@/ui/useBack';
import { usePager } from '../usePager';
import { Promises } from './Promises';
import { RECOLOURED } from './recoloured';
import { StepMarks, stepName } from './StepMarks';
import { StepPage } from './StepPage';
import { PROMISES, STEP_COUNT, STEPS } from './steps';
import { useLandscapePhone } from './useLandscapePhone';
import { usePageKeys } from './usePageKeys';

export type OnboardingProps = {
  /** Called once, with whether to back up every week. */
  onDone: (backup: boolean) => void;
  initialBackup: boolean;
  /** Called when the user goes back from the first step. */
  onLeave: () => void;
};

const LAST = STEP_COUNT - 1;

/** The introduction for new users, in eight steps. */
export function Onboarding({ onDone, initialBackup, onLeave }: OnboardingProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const accent = useAccent();
  const { top, bottom } = useSafeAreaInsets();
  const { index: step, width, turnTo, pager } = usePager(0);
  const isLandscape = useLandscapePhone();
  const [backup, setBackup] = useState(initialBackup);
  const [words, setWords] = useState<Readonly<Record<number, number>>>({});
  const longest = Math.max(0, ...Object.values(words));

  const goBack = () => (step > 0 ? turnTo(step - 1) : onLeave());
  const goOn = () => {
    void selectionAsync();
    if (step < LAST) return turnTo(step + 1);
    if (crashReportsAvailable()) useNotes.getState().updateSettings({ crashAsked: true });
    onDone(backup);
  };
  const keys = usePageKeys({ next: () => step < LAST && goOn(), previous: goBack, goOn });
  useBack(goBack);
  useEffect(() => {
    const { title, text } = STEPS[step] ?? PROMISES;
    announce(stepName(step));
    announce(`${title} ${text}`);
  }, [step]);

  return (
    <Animated.View
      role="dialog"
      aria-modal
      aria-label="Welcome to Vellumary"
      accessibilityViewIsModal
      {...keys}
      style={[styles.screen, RECOLOURED, { paddingTop: top, paddingBottom: bottom + 16 }]}
    >
      <View style={styles.top}>
        {step > 0 && (
          <>
            <Touchable role="button" hitSlop={12} style={styles.way} onPress={goBack}>
              <Icon fallback="chevron-back" size={18} color={theme.colors.secondary} />
              <Animated.Text style={[styles.wayText, RECOLOURED]}>Back</Animated.Text>
            </Touchable>
            <Touchable
              role="button"
              aria-label="Skip the introduction"
              hitSlop={12}
              style={styles.way}
              onPress={() => onDone(backup)}
            >
              <Animated.Text style={[styles.wayText, RECOLOURED]}>Skip</Animated.Text>
            </Touchable>
          </>
        )}
      </View>
      <ScrollView {...pager} keyboardShouldPersistTaps="handled" style={styles.pages}>
        {STEPS.map(({ Art, ...said }, index) => (
          <StepPage
            key={said.title}
            {...said}
            width={width}
            active={index === step}
            longest={longest}
            onWords={(height) => setWords((last) => ({ ...last, [index]: height }))}
          >
            <InTurn first={index === 0} wanted={longest > 0}>
              <Art active={index === step} />
            </InTurn>
          </StepPage>
        ))}
        <Promises width={width} active={step === LAST} backup={backup} onBackup={setBackup} />
      </ScrollView>
      <View style={[styles.bottom, isLandscape && styles.row]}>
        <StepMarks step={step} />
        <Bouncy
          role="button"
          ripple={{ color: 'rgba(255,255,255,0.25)' }}
          style={[
            styles.go,
            RECOLOURED,
            isLandscape && styles.goBeside,
            { backgroundColor: accent },
          ]}
          onPress={goOn}
        >
          <Animated.Text style={[styles.goText, RECOLOURED]}>
            {step === 0 ? 'Get started' : step < LAST ? 'Continue' : 'Start writing'}
          </Animated.Text>
        </Bouncy>
      </View>
    </Animated.View>
  );
}

type InTurnProps = { first: boolean; wanted: boolean; children: ReactNode };

/**
 * Renders the first picture at once, and the others one after the other before the user gets to
 * them.
 */
function InTurn({ first, wanted, children }: InTurnProps) {
  return useTurn(wanted && !first) || first ? children : null;
}

const themed = makeStyles(({ brand, colors }) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    paddingHorizontal: 20,
  },
  way: { flexDirection: 'row', alignItems: 'center', gap: 2, borderRadius: 8 },
  wayText: { ...brand.secondary, fontSize: 16, lineHeight: 22, color: colors.secondary },
  pages: { flex: 1 },
  bottom: {
    width: '100%',
    maxWidth: 520,
    alignSelf: 'center',
    gap: 16,
    paddingTop: 12,
    paddingHorizontal: 24,
  },
  row: { flexDirection: 'row', alignItems: 'center', maxWidth: 820 },
  goBeside: { flex: 1 },
  go: { minHeight: 54, alignItems: 'center', justifyContent: 'center', borderRadius: 27 },
  goText: { ...brand.searchTitle, fontSize: 17, color: colors.onAccent },
}));
