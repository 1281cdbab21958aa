import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { displayShape } from '@/model/notes/photoSizes';
import type { PhotoFile } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Photo } from '@/ui/photo/Photo';
import { FullScreen } from './FullScreen';
import { MissingPhoto, type PhotoHelp } from './MissingPhoto';
import { SmallButton } from './SmallButton';

type PhotoViewProps = {
  photo: PhotoFile;
  /** Its address: null for a photo that isn't on this device, undefined until that is known. */
  uri: string | null | undefined;
  caption?: string;
  /** For a photo that isn't here, when others may have it. */
  help?: PhotoHelp;
  /** Others asked for it. */
  request?: { readonly line: string; readonly busy: boolean; readonly send: () => void };
  /** Stands under the photo. */
  children?: ReactNode;
};

/** A photo in a note, or what can be done about one that isn't here. A tap shows it on the whole screen. */
export function PhotoView({ photo, uri, caption, help, request, children }: PhotoViewProps) {
  const [open, setOpen] = useState(false);
  if (uri === null) {
    return (
      <View style={layout.photo}>
        <MissingPhoto photo={photo} help={help} />
        {children}
      </View>
    );
  }
  return (
    <View style={layout.photo}>
      <Pressable
        role="button"
        aria-label={caption ? `Photo: ${caption}` : 'Photo'}
        accessibilityHint="Opens it full screen"
        style={displayShape(photo)}
        // A long press drags the note, and must not open the photo as well.
        delayLongPress={300}
        onLongPress={() => {}}
        onPress={() => setOpen(uri !== undefined)}
      >
        <Photo uri={uri} style={layout.whole} />
      </Pressable>
      {request && <Request {...request} />}
      {children}
      {open && uri && <FullScreen uri={uri} caption={caption} onClose={() => setOpen(false)} />}
    </View>
  );
}

function Request({ line, busy, send }: NonNullable<PhotoViewProps['request']>) {
  const styles = themed(useTheme());
  return (
    <View style={styles.request}>
      <Text style={styles.line}>{line}</Text>
      <SmallButton
        text={busy ? 'Sending…' : 'Send'}
        label={busy ? 'Sending…' : `${line}. Send it`}
        onPress={busy ? () => {} : send}
      />
    </View>
  );
}

const layout = StyleSheet.create({
  photo: { marginVertical: 6 },
  whole: { width: '100%', height: '100%', borderRadius: 16 },
});

const themed = makeStyles(({ brand, colors }) => ({
  request: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 8,
    padding: 10,
    borderRadius: 14,
    backgroundColor: colors.accentSoft,
  },
  line: { ...brand.secondaryStrong, flex: 1, fontSize: 13, color: colors.accentSoftText },
}));
