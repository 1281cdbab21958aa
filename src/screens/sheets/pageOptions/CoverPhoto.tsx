import type { Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { pickPhoto } from '@/ui/photo/pickPhoto';
import { Row } from '@/ui/sheet/Row';
import { OptionIcon } from './OptionIcon';

type CoverPhotoProps = { page: Page };

const wear = (pageId: string, coverPhoto: Page['coverPhoto']) =>
  useNotes.getState().updatePage(pageId, { coverPhoto });

/** Lets the user choose the photo at the top of a page. */
export function CoverPhoto({ page: { id, coverPhoto } }: CoverPhotoProps) {
  const choose = async () => {
    const photo = await pickPhoto();
    if (photo) wear(id, photo);
  };
  return (
    <Row
      label="Cover Photo"
      leading={<OptionIcon icon="image-outline" />}
      value={coverPhoto ? 'Change' : 'Choose'}
      onPress={() => void choose()}
    />
  );
}

export function RemoveCoverPhoto({ page: { id } }: CoverPhotoProps) {
  return (
    <Row
      label="Remove Cover Photo"
      leading={<OptionIcon icon="trash-outline" destructive />}
      destructive
      onPress={() => wear(id, undefined)}
    />
  );
}
