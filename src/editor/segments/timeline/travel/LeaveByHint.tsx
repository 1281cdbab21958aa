import { router } from 'expo-router';
import { doneEditing } from '@/editor/edits/editSession';
import { rowPlaceQuery } from '@/model/text/placesInText';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { TravelChip } from './TravelChip';

/** Offers to find the place that a row is missing. */
export function LeaveByHint({ pageId, rowText }: { pageId: string; rowText: string }) {
  const { colors } = useTheme();
  const ink = useAccentInk();
  const addPlace = () => {
    doneEditing();
    const params = { pageId, q: rowPlaceQuery(rowText), row: rowText };
    router.push({ pathname: '/location', params });
  };
  return (
    <TravelChip
      icon="car-outline"
      text="Add a place to both rows for “leave by”"
      label="Add a place to this row for leave by"
      style={{
        borderWidth: 1,
        borderStyle: 'dashed',
        borderColor: colors.divider,
        backgroundColor: 'transparent',
      }}
      end={<Icon fallback="add" size={14} color={ink} />}
      onPress={addPlace}
    />
  );
}
