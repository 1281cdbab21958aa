import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SoughtText } from '@/editor/reading/Sought';
import { mirrored } from '@/editor/rows/mirrored';
import { sideOfTexts } from '@/editor/rows/rowSides';
import type { LocationSegment } from '@/model/records';
import { openLink as openWithPhone } from '@/platform/links';
import { makeStyles } from '@/theme/makeStyles';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { openLink } from '@/ui/links/openLink';
import { MapPreview } from './MapPreview';
import { placeLinks } from './placeLinks';

type PlaceLinkProps = {
  seg: LocationSegment;
  point: { readonly latitude: number; readonly longitude: number } | null;
  /** Leaves room for a button at the end of its last line. */
  isNarrow: boolean;
};

/** A place with its map, name and address. A tap opens it in the phone's maps. */
export function PlaceLink({ seg, point, isNarrow }: PlaceLinkProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const { fontScale } = useWindowDimensions();
  const ink = useAccentInk();
  const { name, address } = seg;
  const side = sideOfTexts([name, address]);
  const links = placeLinks(seg);
  return (
    <Pressable
      // Makes it a real link in the browser. The types of `Pressable` lack `href`.
      {...{ href: links.web }}
      role="link"
      aria-label={`${name}. ${address}. Opens in Maps`}
      style={({ pressed }) => pressed && plain.pressed}
      // A long press drags the note, and must not open the link as well.
      delayLongPress={300}
      onLongPress={() => {}}
      onPress={(press) => {
        press.preventDefault();
        openWithPhone(links.phone).catch(() => openLink(links.web));
      }}
    >
      {point && (
        <View style={styles.map}>
          <MapPreview {...point} dark={theme.dark} />
        </View>
      )}
      <View style={[mirrored(plain.row, side), isNarrow && mirrored(plain.narrow, side)]}>
        <Icon
          fallback="location-outline"
          size={Math.round(16 * Math.min(fontScale, 2.4))}
          color={ink}
          style={{ marginTop: 2 * fontScale }}
        />
        <View style={plain.words}>
          <SoughtText text={name || address} style={styles.name} />
          {name !== '' && address !== '' && (
            <SoughtText text={address} style={styles.address} numberOfLines={2} />
          )}
        </View>
      </View>
    </Pressable>
  );
}

const plain = StyleSheet.create({
  pressed: { opacity: 0.8 },
  row: { flexDirection: 'row', gap: 6 },
  narrow: { paddingRight: 32 },
  words: { flex: 1 },
});

const themed = makeStyles(({ brand, colors }) => ({
  map: {
    height: 112,
    marginBottom: 8,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    borderColor: colors.divider,
    pointerEvents: 'none',
  },
  name: { ...brand.placeName, color: colors.text },
  address: { ...brand.address, color: colors.secondary },
}));
