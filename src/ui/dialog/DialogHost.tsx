import { ActivityIndicator, ScrollView, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '../Touchable';
import { type Dialog, type DialogButton, leavingButton, useDialogs } from './dialog';
import { ModalFrame } from './ModalFrame';

/** Shows the dialogs opened by `ask`, `tell` and `during`, one after the other. */
export function DialogHost() {
  const dialog = useDialogs(([first]) => first);
  return dialog ? <DialogCard key={dialog.id} dialog={dialog} /> : null;
}

/** With more buttons than this, they are shown as a list, with "Cancel" at the end. */
const MOST_IN_LINE = 3;

function DialogCard({ dialog }: { dialog: Dialog }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { title, message, buttons, answer, busy = false } = dialog;
  const leave = leavingButton(dialog);
  const isList = buttons.length > MOST_IN_LINE;
  const shown = isList ? buttons.toSorted((a, b) => isCancel(a) - isCancel(b)) : buttons;
  return (
    <ModalFrame
      label={message ? `${title}. ${message}` : title}
      onLeave={() => leave && answer(leave.label)}
    >
      <View style={styles.card}>
        <ScrollView style={styles.words}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {busy ? (
            <View aria-live="polite" style={styles.busy}>
              <ActivityIndicator aria-label="Working" color={theme.colors.secondary} />
              <Text style={styles.message}>{message}</Text>
            </View>
          ) : (
            message !== '' && <Text style={styles.message}>{message}</Text>
          )}
        </ScrollView>
        <ScrollView
          style={styles.answers}
          contentContainerStyle={[styles.buttons, isList && styles.list]}
        >
          {shown.map(({ label, kind }) => (
            <Touchable
              key={label}
              role="button"
              style={styles.button}
              onPress={() => answer(label)}
            >
              <Text style={[styles.label, kind === 'destructive' && styles.destructive]}>
                {label}
              </Text>
            </Touchable>
          ))}
        </ScrollView>
      </View>
    </ModalFrame>
  );
}

const isCancel = ({ kind }: DialogButton) => Number(kind === 'cancel');

const themed = makeStyles(({ brand, colors, dark }) => ({
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    borderRadius: 24,
    paddingTop: 24,
    backgroundColor: colors.cell,
    boxShadow: `0 12px 48px rgba(0, 0, 0, ${dark ? 0.5 : 0.2})`,
  },
  words: { flexGrow: 0, flexShrink: 1, paddingHorizontal: 24 },
  title: { ...brand.searchTitle, fontSize: 18, lineHeight: 25, color: colors.text },
  message: { ...brand.secondary, lineHeight: 22, marginTop: 8, color: colors.secondary },
  busy: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  // If there isn't enough room, the buttons shrink before the text, but some of them always stay visible.
  answers: { flexGrow: 0, flexShrink: 100, minHeight: 72 },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 4,
    padding: 12,
    paddingTop: 16,
  },
  list: { flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'stretch' },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 22 },
  label: { ...brand.secondaryStrong, color: colors.accentText },
  destructive: { color: colors.destructive },
}));
