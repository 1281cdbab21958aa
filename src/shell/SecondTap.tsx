import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WritingSurface } from '@/editor/field/WritingSurface';
import { hearOf, type Place } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { TapCover } from '@/ui/TapCover';

const SIZE = 56;

/**
 * Ignores a second tap in the same place right after the first one ended writing, opened the block picker or changed
 * the screen. It would hit what was below a button, such as the gear below Done in the settings, which opens them again.
 */
export function SecondTap() {
  const isWriting = useUI((ui) => ui.editing !== null && ui.picker === null);
  const path = usePathname();
  const [cover, setCover] = useState<Place & { readonly count: number }>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: A new path is one of the reasons.
  useEffect(() => {
    if (isWriting) return;
    setCover((last) => touchedAt && { ...touchedAt, count: (last?.count ?? 0) + 1 });
  }, [isWriting, path]);

  if (!cover) return null;
  return (
    <WritingSurface
      style={[styles.place, { left: cover.x, top: cover.y }]}
      pointerEvents="box-none"
    >
      <TapCover key={cover.count} />
    </WritingSurface>
  );
}

/** Where the last touch began. */
let touchedAt: Place | undefined;
hearOf('touched', (place) => {
  touchedAt = place;
});

const styles = StyleSheet.create({
  place: { position: 'absolute', width: SIZE, height: SIZE, margin: -SIZE / 2 },
});
