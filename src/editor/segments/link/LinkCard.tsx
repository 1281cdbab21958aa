import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { SoughtText } from '@/editor/reading/Sought';
import { sideOf } from '@/editor/reading/sideOf';
import type { LinkSegment } from '@/model/records';
import { isPublicAddress } from '@/model/text/isPublicAddress';
import { domainOf, isWebUrl, normalizeUrl } from '@/model/text/linkAddress';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { openLink } from '@/ui/links/openLink';

/** A linked page while its note is read: a tap opens it in the browser. */
export function LinkCard({ seg }: { seg: LinkSegment }) {
  const styles = themed(useTheme());
  const showsPicture = useNotes(({ settings }) => settings.linkPreviews);
  const { url, title, image } = seg;
  const domain = domainOf(url);
  const address = isWebUrl(url) ? normalizeUrl(url) : undefined;
  return (
    <Pressable
      // Makes it a real link in the browser. The types of `Pressable` lack `href`.
      {...{ href: address }}
      role="link"
      aria-label={`${title ? `${title}, ` : ''}${domain}. Opens in the browser`}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      // A long press drags the note, and must not open the link as well.
      delayLongPress={300}
      onLongPress={() => {}}
      onPress={(press) => {
        press.preventDefault();
        if (address) void openLink(address);
      }}
    >
      {showsPicture && image && <Picture key={image} address={image} />}
      <View style={styles.text}>
        <SoughtText text={title ?? domain} style={styles.title} numberOfLines={2} />
        <SoughtText
          text={title ? domain : url}
          style={[styles.address, sideOf(title ?? '')]}
          numberOfLines={1}
        />
      </View>
    </Pressable>
  );
}

/** The address may come from another person's shared note, so it is checked here, too. */
function Picture({ address }: { address: string }) {
  const [failed, setFailed] = useState(false);
  if (failed || !address.startsWith('https:') || !isPublicAddress(address)) return null;
  return (
    <Image
      source={{ uri: address }}
      resizeMode="cover"
      style={{ width: '100%', height: 96 }}
      aria-hidden
      onError={() => setFailed(true)}
    />
  );
}

const themed = makeStyles(({ brand, content, colors }) => ({
  card: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    borderColor: colors.divider,
    backgroundColor: colors.background,
  },
  pressed: { opacity: 0.8 },
  text: { paddingVertical: 10, paddingHorizontal: 12, gap: 2 },
  title: { ...content.body, ...content.bodyBold, color: colors.text },
  address: { ...brand.address, color: colors.secondary },
}));
