import { Text, View } from 'react-native';
import { withPeople } from '@/people/withPeople';
import { BUILD } from '@/platform/build';
import { device } from '@/platform/device';
import { askForIdentity } from '@/platform/googleAccount';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { tell } from '@/ui/dialog/dialog';
import { openLink } from '@/ui/links/openLink';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { Touchable } from '@/ui/Touchable';
import { EmailSignIn } from './EmailSignIn';
import { Lede } from './Lede';
import { useTask } from './useTask';

/** The sign-in form. Once the user is signed in, the screen shows what they came for instead. */
export function ShareSignIn({ lede }: { lede: string }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  return (
    <>
      <Lede text={lede} />
      <Google />
      <EmailSignIn />
      <View style={styles.card}>
        <Text style={[font('400', 13, 18), styles.text]}>
          Only what you share goes to Vellumary’s server, and only while it’s shared. Everything
          else stays {device.place}. Nothing is used for ads or training.
        </Text>
      </View>
      {BUILD.website !== null && (
        <Touchable
          role="link"
          aria-label="By signing in you agree to the Terms"
          style={styles.terms}
          onPress={() => void openLink(`${BUILD.website}/terms`)}
        >
          <Text style={[font('400', 13, 18), styles.text]}>
            By signing in you agree to the <Text style={styles.link}>Terms</Text>.
          </Text>
        </Touchable>
      )}
    </>
  );
}

function Google() {
  const { message, run } = useTask();
  const isOffered = BUILD.googleSignInId !== null && askForIdentity !== null;
  if (!isOffered) {
    return (
      <Section>
        <Row
          label="Continue with Google"
          detail="Coming soon"
          accessibilityHint="Not available yet"
          onPress={() =>
            void tell(
              'Google is coming',
              'Continue with Google will be here soon. For now, sign in with your email: it works the same.',
            )
          }
        />
      </Section>
    );
  }
  return (
    <Section footer={message}>
      <Row
        label="Continue with Google"
        onPress={() => void run(async () => (await withPeople()).signInWithGoogle())}
      />
    </Section>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: { marginTop: 24, padding: 20, borderRadius: 22, backgroundColor: colors.cell },
  text: { color: colors.secondary },
  terms: {
    minHeight: 44,
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 20,
    borderRadius: 12,
  },
  link: { color: colors.accentText },
}));
