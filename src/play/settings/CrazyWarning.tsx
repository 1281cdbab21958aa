import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ModalFrame } from '@/ui/dialog/ModalFrame';
import { notificationAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { HazardTape } from './HazardTape';

type CrazyWarningProps = { onCancel: () => void; onConfirm: () => void };

const BRINGS = [
  '🎆 Fireworks when you finish a list',
  '📣 Hype. So much hype',
  '📳 A LOT of buzzing',
  '💎 Silly extras at the end of Today',
];

/** Asks the user to confirm before Crazy Style is turned on. */
export function CrazyWarning({ onCancel, onConfirm }: CrazyWarningProps) {
  useEffect(() => void notificationAsync('warning'), []);
  return (
    <ModalFrame label="Are you sure? Crazy Style turns everything up" onLeave={onCancel}>
      <View style={styles.veil} />
      <View style={styles.card}>
        <HazardTape height={24} step={22} style={styles.tape} />
        <ScrollView style={styles.scroll} contentContainerStyle={styles.column}>
          <Text style={styles.sign} aria-hidden>
            ⚠️
          </Text>
          <Text role="heading" style={styles.title}>
            ARE YOU SURE?
          </Text>
          <Text style={styles.intro}>Crazy Style turns everything up:</Text>
          <View style={styles.list}>
            {BRINGS.map((line) => (
              <Text key={line} style={styles.line}>
                {line}
              </Text>
            ))}
          </View>
          <Text style={styles.small}>You can turn it off any time. Probably.</Text>
          <Bouncy role="button" style={styles.confirm} onPress={onConfirm}>
            <Text style={styles.confirmLabel}>YES, GO CRAZY</Text>
          </Bouncy>
          <Bouncy role="button" hitSlop={10} style={styles.cancel} onPress={onCancel}>
            <Text style={styles.cancelLabel}>No, keep it calm</Text>
          </Bouncy>
        </ScrollView>
      </View>
    </ModalFrame>
  );
}

const RED = '#DC2626';

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(60,0,0,0.55)' },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    borderWidth: 4,
    borderColor: RED,
    borderRadius: 28,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF',
  },
  tape: { width: '100%' },
  scroll: { flexGrow: 0 },
  column: { alignItems: 'center', paddingTop: 20, paddingHorizontal: 24, paddingBottom: 20 },
  sign: { fontSize: 56, lineHeight: 70 },
  title: { fontSize: 28, fontWeight: '900', letterSpacing: 1, color: RED, textAlign: 'center' },
  intro: { marginTop: 8, fontSize: 16, fontWeight: '600', color: '#1F2937', textAlign: 'center' },
  list: { alignSelf: 'stretch', marginVertical: 12 },
  line: { fontSize: 15, lineHeight: 24, color: '#1F2937' },
  small: { fontSize: 12, fontStyle: 'italic', color: '#6B7280', textAlign: 'center' },
  confirm: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginTop: 16,
    paddingVertical: 14,
    borderRadius: 16,
    backgroundColor: RED,
  },
  confirmLabel: { fontSize: 17, fontWeight: '900', letterSpacing: 1.5, color: '#FFFFFF' },
  cancel: { marginTop: 12, padding: 4 },
  cancelLabel: { fontSize: 15, fontWeight: '600', color: '#374151' },
});
