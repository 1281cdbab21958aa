import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { removeWithUndo } from '@/editor/edits/removeWithUndo';
import { changeSegment, writeBelow } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import type { PhotoSegment, ShareInfo } from '@/model/records';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { askLine, askName } from '@/sharing/askLine';
import { blockShare, shareAccess } from '@/sharing/shareAccess';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { pickPhoto } from '@/ui/photo/pickPhoto';
import { usePhotoUri } from '@/ui/photo/usePhotoUri';
import { RemoveButton } from '../RemoveButton';
import { PhotoView } from './PhotoView';

/** A photo of a note, with its caption. */
export function PhotoSegmentView({ editing, ...view }: SegmentViewProps<PhotoSegment>) {
  const { block, seg } = view;
  const uri = usePhotoUri(seg.file);
  const share = useNotes(({ data }) => blockShare(data, block.id));
  const request = useRequest(block.id, seg, share);
  const email = useShare(({ user }) => user?.email);
  const ownName = useNotes(({ settings }) => askName(settings.shareName, email));
  return (
    <PhotoView
      photo={seg}
      uri={uri}
      caption={seg.caption}
      request={request}
      help={
        share && {
          asked: seg.asks?.includes(ownName),
          onAsk: shareAccess(share) === 'full' ? () => void ask(block.id, seg) : undefined,
          onAdd: () => void addReceivedPhoto(block.id, seg),
        }
      }
    >
      {editing ? <CaptionField {...view} /> : <Caption {...view} />}
    </PhotoView>
  );
}

async function ask(blockId: string, { id }: PhotoSegment): Promise<void> {
  const people = await withPeople().catch(() => null);
  people?.askForPhoto(blockId, id);
}

/** The request of other people for this photo, shown on devices that have it. */
function useRequest(blockId: string, seg: PhotoSegment, share: ShareInfo | undefined) {
  const [isSending, setSending] = useState(false);
  if (!share || !seg.asks?.length) return undefined;
  const send = async () => {
    const permit = await askPermit({ blockId });
    if (!permit) return;
    setSending(true);
    const people = await withPeople().catch(() => null);
    await people?.sendPhoto(share, blockId, seg, permit);
    setSending(false);
  };
  return { line: askLine(seg.asks), busy: isSending, send: () => void send() };
}

/** Adds a photo that the user got in another way, under the file name that the note expects. */
async function addReceivedPhoto(blockId: string, { id, file }: PhotoSegment): Promise<void> {
  if (!(await pickPhoto(false, file))) return;
  useUI.getState().tellOfPhotos();
  const people = await withPeople().catch(() => null);
  people?.endAsk(blockId, id);
}

type CaptionProps = Omit<SegmentViewProps<PhotoSegment>, 'editing'>;

function Caption({ seg, startEdit, a11y }: CaptionProps) {
  const styles = themed(useTheme());
  if (!seg.caption) return null;
  return (
    <TapToWrite a11y={a11y} style={layout.below} onTap={() => startEdit(focusKeys.caption(seg.id))}>
      <Text style={styles.caption}>{seg.caption}</Text>
    </TapToWrite>
  );
}

function CaptionField({ block, seg }: CaptionProps) {
  const styles = themed(useTheme());
  const change = (typed: string) =>
    changeSegment(
      block.id,
      seg,
      ({ caption: _before, ...photo }) => (typed ? { ...photo, caption: inOneLine(typed) } : photo),
      'typed',
    );
  return (
    <View style={[layout.below, layout.row]}>
      <Field
        returnSubmits
        focusKey={focusKeys.caption(seg.id)}
        value={seg.caption ?? ''}
        placeholder="Add a caption"
        accessibilityLabel="Photo caption"
        autoCapitalize="sentences"
        style={[styles.caption, layout.field]}
        onChangeText={change}
        onReturn={() => writeBelow(block.id, seg.id)}
        onBackspaceEmpty={() => removeWithUndo(block.id, seg.id)}
      />
      <RemoveButton blockId={block.id} segId={seg.id} label="photo" />
    </View>
  );
}

const layout = StyleSheet.create({
  below: { marginTop: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  field: { flex: 1 },
});

const themed = makeStyles(({ content, colors }) => ({
  caption: {
    ...content.body,
    fontSize: 14,
    lineHeight: 20,
    color: colors.secondary,
  },
}));
