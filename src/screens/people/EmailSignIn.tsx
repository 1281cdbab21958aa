import { useState } from 'react';
import { withPeople } from '@/people/withPeople';
import { announce } from '@/platform/announce';
import { BUILD } from '@/platform/build';
import { device } from '@/platform/device';
import { isReviewEmail, plainAddress, validEmail } from '@/sharing/addresses';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { ActionRow } from './ActionRow';
import { EMAIL_FIELD } from './emailField';
import { useTask } from './useTask';

const CODE_LENGTH = 6;

/** Signs in with a code that comes by e-mail, or with the link beside it. */
export function EmailSignIn() {
  const [email, setEmail] = useState('');
  const [sentTo, setSentTo] = useState('');
  if (sentTo) return <TypeCode sentTo={sentTo} onOther={() => setSentTo('')} />;
  return <TypeAddress email={email} setEmail={setEmail} onSent={setSentTo} />;
}

type TypeAddressProps = {
  email: string;
  setEmail: (email: string) => void;
  onSent: (address: string) => void;
};

function TypeAddress({ email, setEmail, onSent }: TypeAddressProps) {
  const [password, setPassword] = useState('');
  const { busy, message, say, run } = useTask();
  const hasPassword = isReviewEmail(email, BUILD.reviewEmail);

  const send = () => {
    if (!validEmail(email)) return say('That doesn’t look like an email address.');
    void run(async () => {
      await (await withPeople()).sendSignInCode(email);
      onSent(plainAddress(email));
    });
  };
  const signIn = () => {
    if (!password) return say('Type the password.');
    void run(async () => (await withPeople()).signInWithPassword(email, password));
  };
  const address = (
    <TextRow
      {...EMAIL_FIELD}
      aria-label="Your email"
      autoComplete="email"
      value={email}
      onChangeText={setEmail}
      returnKeyType={hasPassword ? 'next' : 'send'}
      onSubmitEditing={hasPassword ? undefined : send}
    />
  );
  if (hasPassword) {
    return (
      <Section
        title="Or use your email"
        footer={message || 'The App Review account signs in with its password.'}
      >
        {address}
        <TextRow
          aria-label="Password"
          placeholder="Password"
          secureTextEntry
          autoComplete="current-password"
          autoCapitalize="none"
          autoCorrect={false}
          value={password}
          onChangeText={setPassword}
          returnKeyType="go"
          submitBehavior="submit"
          onSubmitEditing={signIn}
        />
        <ActionRow label="Sign In" busyLabel="Signing in…" busy={busy} onPress={signIn} />
      </Section>
    );
  }
  return (
    <Section
      title="Or use your email"
      footer={message || 'We’ll email you a link. No password to remember.'}
    >
      {address}
      <ActionRow label="Email Me a Sign-in Link" busyLabel="Sending…" busy={busy} onPress={send} />
    </Section>
  );
}

function TypeCode({ sentTo, onOther }: { sentTo: string; onOther: () => void }) {
  const [code, setCode] = useState('');
  const { busy, message, say, run } = useTask();
  const signIn = () => {
    if (code.replace(/\s/g, '').length < CODE_LENGTH) {
      return say('Type the 6-digit code from the email.');
    }
    void run(async () => {
      await (await withPeople()).verifySignInCode(sentTo, code);
      announce('Signed in');
    });
  };
  return (
    <Section
      title="Check your email"
      footer={
        message ||
        `We sent a sign-in link to ${sentTo}. Open it ${device.place} and you’ll come straight back, signed in. Got a 6-digit code instead? Type it here.`
      }
    >
      <TextRow
        autoFocus
        aria-label="Code from the email"
        placeholder="123456"
        keyboardType="number-pad"
        autoComplete="one-time-code"
        maxLength={8}
        submitBehavior="submit"
        value={code}
        onChangeText={setCode}
        onSubmitEditing={signIn}
      />
      <ActionRow label="Sign In" busyLabel="Signing in…" busy={busy} onPress={signIn} />
      <Row label="Use a different email" onPress={onOther} />
    </Section>
  );
}
