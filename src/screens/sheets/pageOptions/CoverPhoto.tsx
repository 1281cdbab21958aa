import type { Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { pickPhoto } from '@/ui/photo/pickPhoto';
import { Row } from '@/ui/sheet/Row';
import { OptionIcon } from './OptionIcon';

/** The photo at the top of a page. */
export function CoverPhoto({ page: { id, coverPhoto } }: { page: Page }) {
  const update = (photo: Page['coverPhoto']) =>
    useNotes.getState().updatePage(id, { coverPhoto: photo });
  const choose = async () => {
    const photo = await pickPhoto();
    if (photo) update(photo);
  };
  return (
    <>
      <Row
        label="Cover Photo"
        leading={<OptionIcon icon="image-outline" />}
        value={coverPhoto ? 'Change' : 'Choose'}
        onPress={() => void choose()}
      />
      {coverPhoto && (
        <Row
          label="Remove Cover Photo"
          leading={<OptionIcon icon="trash-outline" destructive />}
          destructive
          onPress={() => update(undefined)}
        />
      )}
    </>
  );
}
