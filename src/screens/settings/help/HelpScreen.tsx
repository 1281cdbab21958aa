import { Text } from 'react-native';
import type { Millis } from '@/model/records';
import { APP_VERSION, BUILD, BUILD_NUMBER } from '@/platform/build';
import { after } from '@/platform/clock';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { openLink } from '@/ui/links/openLink';
import { Chevron } from '@/ui/sheet/Chevron';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { showTab } from '@/ui/showTab';
import { feedbackMail } from './feedbackMail';
import { KeyboardKeys } from './KeyboardKeys';

/** Where to turn with a question, and what can be shown once more. */
export function HelpScreen() {
  const { colors } = useTheme();
  const font = useUIFont();
  return (
    <GroupedScreen title="Help">
      <Section>
        {BUILD.website !== null && (
          <Row
            label="Help & support"
            detail="Answers, and how to reach us"
            right={<Chevron />}
            onPress={() => void openLink(`${BUILD.website}/support`)}
          />
        )}
        {BUILD.supportEmail !== null && <FeedbackRow address={BUILD.supportEmail} />}
        <Row label="Replay the introduction" right={<Chevron />} onPress={replayIntroduction} />
        <Row
          label="Show tips again"
          detail="Swiping, Smart Format, pages and the + menu"
          onPress={showTipsAgain}
        />
      </Section>
      {device.hasHomeScreen && (
        <Section
          title="Quick capture"
          footer="Each opens a new note on Today with the keyboard up."
        >
          <Row
            label="Home screen shortcuts"
            detail="Touch and hold Vellumary’s icon for New Note and New Checklist"
          />
          <Row label="Widgets" detail="New Note, Quick Add and the Checklist widget" />
        </Section>
      )}
      <KeyboardKeys />
      <Text
        style={[
          font('400', 13, 18),
          { marginTop: 28, textAlign: 'center', color: colors.secondary },
        ]}
      >
        Vellumary {APP_VERSION}
      </Text>
    </GroupedScreen>
  );
}

function FeedbackRow({ address }: { address: string }) {
  const mail = () => feedbackMail(address, { version: APP_VERSION, build: BUILD_NUMBER, device });
  return (
    <Row
      label="Send Feedback"
      detail="An email with the app version and device, nothing else"
      onPress={() => void openLink(mail())}
    />
  );
}

/** How long the settings take to close. */
const GONE_MS: Millis = 450;

function replayIntroduction(): void {
  showTab('/');
  after(GONE_MS, () => useUI.setState({ replayOnboarding: true }));
}

function showTipsAgain(): void {
  useNotes.getState().updateSettings({ tipsSeen: [] });
  // Tips show only when they fit, so without this toast the tap would seem to do nothing.
  useUI.getState().showToast({ kind: 'info', message: 'The tips are back', durationMs: 2200 });
}
