import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { LogoMark } from '@/brand/LogoMark';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { providerById } from '@/storage/clouds';
import { crashReportsAvailable } from '@/surfaces/crashReports/crashReports';
import { makeStyles } from '@/theme/makeStyles';
import { BRAND } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { IconDrawing } from '@/ui/Icon';
import { Inert } from '@/ui/Inert';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { Choice } from './Choice';
import { PROMISE_ICONS } from './promiseIcons';
import { useHeight, Words } from './StepPage';
import { PROMISES } from './steps';

type PromisesProps = {
  width: number;
  /** Whether this step is on screen. */
  active: boolean;
  backup: boolean;
  onBackup: (next: boolean) => void;
};

const KEPT: readonly (readonly [icon: keyof typeof PROMISE_ICONS, text: string])[] = [
  [
    device.hasHomeScreen ? 'phone' : 'screen',
    `Everything you write lives ${device.place}. No account, and nothing on our servers.`,
  ],
  [
    'people',
    'Share a note and only that note goes to our server, only while it’s shared. Stop, and it’s gone from there.',
  ],
  ['unseen', 'No ads, no tracking, never used to train AI. We can’t read what we don’t have.'],
  ['hand', 'Asks for permissions only when you use a feature'],
];

const LOGO = { largest: 72, smallest: 28 };

/** The last step: promises about privacy, and the settings to choose before the first note. */
export function Promises({ width, active, backup, onBackup }: PromisesProps) {
  const theme = useTheme();
  const { colors, dark } = theme;
  const styles = themed(theme);
  const [room, onRoom] = useHeight();
  const [content, onContent] = useHeight();
  const squeeze = useSqueeze(room, content);
  const logo = Math.max(LOGO.smallest, LOGO.largest - squeeze);
  const gap = Math.max(8, 14 - (squeeze - (LOGO.largest - logo)) / 4);
  return (
    <Inert active={!active} style={{ width, height: '100%' }}>
      <ScrollView
        // Focusable, so that the arrow keys scroll it and turn the pages.
        tabIndex={0}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.middle}
        onLayout={onRoom}
      >
        <View style={[styles.column, { gap }]} onLayout={onContent}>
          <LogoMark size={logo} color={dark ? '#FFFFFF' : BRAND.charcoal} hop />
          <View>
            <Words {...PROMISES} />
          </View>
          {KEPT.map(([icon, text]) => (
            <View key={icon} style={styles.row}>
              <IconDrawing shapes={PROMISE_ICONS[icon]} size={18} color={colors.accentText} />
              <Text style={styles.text}>{text}</Text>
            </View>
          ))}
          <BackupChoice on={backup} onChange={onBackup} />
          {crashReportsAvailable() && <CrashChoice />}
        </View>
      </ScrollView>
      {content > room + 1 && <EdgeFade edge="bottom" color={colors.background} />}
    </Inert>
  );
}

const MOST = 90;

/** By how many points the logo and the gaps shrink, so that everything fits. */
function useSqueeze(room: number, content: number): number {
  const [squeeze, setSqueeze] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: in a window of another height it begins anew.
  useEffect(() => setSqueeze(0), [room]);
  useEffect(() => {
    const overflow = content - room;
    if (room > 0 && overflow > 1) setSqueeze((last) => Math.min(MOST, last + overflow));
  }, [room, content]);
  return squeeze;
}

function BackupChoice(choice: { on: boolean; onChange: (next: boolean) => void }) {
  return providerById('google') ? (
    <Choice
      {...choice}
      title="Back up to Google Drive"
      detail="Weekly, once you pick an account in Settings."
    />
  ) : (
    <Choice
      {...choice}
      title="Back up every week"
      detail={`Kept ${device.place}. Change in Settings.`}
    />
  );
}

function CrashChoice() {
  const on = useNotes(({ settings }) => settings.crashReports);
  return (
    <Choice
      title="Send crash reports"
      detail="If Vellumary crashes, what went wrong in the app. Never your notes."
      on={on}
      onChange={(crashReports) =>
        useNotes.getState().updateSettings({ crashReports, crashAsked: true })
      }
    />
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { flexGrow: 1, justifyContent: 'center' },
  column: { width: '100%', maxWidth: 520, alignSelf: 'center', paddingHorizontal: 24 },
  row: { flexDirection: 'row', gap: 14 },
  text: { ...brand.secondary, flex: 1, color: colors.text },
}));
