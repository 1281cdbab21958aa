import { useCallback, useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { onAppState } from '@/platform/appState';
import { device } from '@/platform/device';
import { onlyWindow } from '@/platform/onlyWindow';
import { loadNotes, type Obstacle } from './loadNotes';

export type WhyClosed = Obstacle | 'newer' | 'unavailable';

const WORDS: Record<WhyClosed, { title: string; body: string }> = {
  newer: {
    title: 'These notes were saved by a newer Vellumary',
    body: 'Update Vellumary to open them. Nothing has been changed.',
  },
  unavailable: {
    title: 'Vellumary couldn’t open your notes just now',
    body: `Nothing has been changed. ${device.hasHomeScreen ? 'If your phone has just restarted, unlock it first, then try again.' : 'Try again in a moment.'}`,
  },
  elsewhere: {
    title: 'Vellumary is open in another window',
    body: 'Your notes are there. Close that window and Vellumary goes on here by itself, or bring them over now.',
  },
  privateWindow: {
    title: 'This browser doesn’t let Vellumary keep notes',
    body: 'Private windows often don’t. Open Vellumary in an ordinary window and what you write stays.',
  },
  unprotected: {
    title: 'Vellumary needs a protected connection',
    body: 'Browsers keep notes only for addresses that begin with https. Open this page by such an address.',
  },
};

/** Shown in place of the whole application while the notes can't be opened. */
export function OpenFailed({ why }: { why: WhyClosed }) {
  const colors = useColorScheme() === 'dark' ? DARK : LIGHT;
  const { title, body } = WORDS[why];
  return (
    <View style={[styles.screen, { backgroundColor: colors.background }]}>
      <Text role="heading" style={[styles.title, { color: colors.title }]}>
        {title}
      </Text>
      <Text style={[styles.body, { color: colors.body }]}>{body}</Text>
      {why === 'elsewhere' ? (
        <BigButton label="Use It Here" onPress={onlyWindow.takeOver} />
      ) : (
        <TryAgain />
      )}
    </View>
  );
}

function TryAgain() {
  const [trying, setTrying] = useState(false);

  const retry = useCallback(() => setTrying(true), []);
  useEffect(() => onAppState((state) => state === 'active' && retry()), [retry]);

  useEffect(() => {
    if (trying) void loadNotes().finally(() => setTrying(false));
  }, [trying]);

  return <BigButton label={trying ? 'Trying…' : 'Try Again'} disabled={trying} onPress={retry} />;
}

type BigButtonProps = { label: string; disabled?: boolean; onPress(): void };

const BigButton = ({ label, disabled = false, onPress }: BigButtonProps) => (
  <Pressable
    role="button"
    aria-disabled={disabled}
    style={[styles.button, disabled && styles.trying]}
    onPress={onPress}
  >
    <Text style={styles.label}>{label}</Text>
  </Pressable>
);

// Fixed colours, because the user's theme is saved with the notes.
const LIGHT = { background: '#FFFFFF', title: '#111111', body: '#525252' };
const DARK = { background: '#000000', title: '#F5F5F5', body: '#A3A3A3' };

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 32 },
  title: { fontSize: 20, fontWeight: '600', textAlign: 'center' },
  body: { fontSize: 16, lineHeight: 22, textAlign: 'center', maxWidth: 480 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    marginTop: 6,
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: '#2563EB',
  },
  trying: { opacity: 0.6 },
  label: { color: '#FFFFFF', fontSize: 17, fontWeight: '600' },
});
