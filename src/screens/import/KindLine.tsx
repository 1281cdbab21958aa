import { Text, View } from 'react-native';
import { propose } from '@/import/entry/review';
import type { ImportDoc } from '@/import/importDoc';
import { type ImportKind, type ImportProposal, KIND_NAMES } from '@/import/proposals/proposal';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ask } from '@/ui/dialog/dialog';
import { Touchable } from '@/ui/Touchable';

const KINDS = Object.keys(KIND_NAMES) as ImportKind[];

type KindLineProps = { doc: ImportDoc; proposal: ImportProposal };

/** Which kind of document it was recognised as, with a button to change that. */
export function KindLine({ doc, proposal }: KindLineProps) {
  const styles = themed(useTheme());
  const name = KIND_NAMES[proposal.kind];

  const change = async () => {
    const answer = await ask('Use it as', '', [
      ...KINDS.map((kind) => ({ label: KIND_NAMES[kind] })),
      { label: 'Cancel', kind: 'cancel' },
    ]);
    const kind = KINDS.find((each) => KIND_NAMES[each] === answer);
    if (!kind) return;
    const { title, subtitle } = proposal;
    propose(doc, kind, { title, subtitle });
  };

  return (
    <View style={styles.line}>
      <Text style={styles.words}>
        Looks like a <Text style={styles.kind}>{name}</Text>
      </Text>
      <Touchable
        role="button"
        aria-label={`Change. It looks like a ${name}`}
        hitSlop={4}
        onPress={change}
        style={styles.change}
      >
        <Text style={styles.label}>Change</Text>
      </Touchable>
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, paddingLeft: 16 },
  words: { flex: 1, fontSize: 15, lineHeight: 20, color: colors.secondary },
  kind: { fontWeight: '600', color: colors.text },
  change: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16, borderRadius: 22 },
  label: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: colors.accentText },
}));
