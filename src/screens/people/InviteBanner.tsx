import { useRouter } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { doneEditing } from '@/editor/edits/editSession';
import { sharedTitle } from '@/model/notes/shareText';
import type { Invite } from '@/people/createShareState';
import { useShare } from '@/people/useShare';
import { firstName } from '@/sharing/shareLook';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { useShareTone } from '@/ui/useShareTone';

/** Says on Today that others want to share something with the user. */
export function InviteBanner() {
  const { brand } = useTheme();
  const router = useRouter();
  const invites = useShare((share) => share.invites);
  const { text, tint, border } = useShareTone();
  const words = wordsFor(invites);
  if (!words) return null;
  const open = () => {
    doneEditing();
    router.push('/invites');
  };
  return (
    <Touchable
      role="button"
      aria-label={`${words}. See`}
      style={[styles.banner, { backgroundColor: tint, borderColor: border }]}
      onPress={open}
    >
      <Icon fallback="people" size={18} color={text} />
      <Text numberOfLines={2} style={[brand.address, styles.words, { color: text }]}>
        {words}
      </Text>
      <Text style={[brand.secondaryStrong, { color: text }]}>See</Text>
      <Icon fallback="chevron-forward" size={16} color={text} />
    </Touchable>
  );
}

function wordsFor(invites: readonly Invite[]): string | null {
  const [invite, ...others] = invites;
  if (!invite) return null;
  if (others.length > 0) return `${invites.length} things were shared with you`;
  const title = sharedTitle(invite.title) || `a ${invite.kind}`;
  return `${firstName(invite.from)} shared “${title}” with you`;
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    marginBottom: 22,
    padding: 12,
    borderWidth: 1,
    borderRadius: 14,
  },
  words: { flex: 1 },
});
