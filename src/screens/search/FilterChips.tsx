import { memo } from 'react';
import { SPACE } from '@/theme/typeStyles';
import { Chip } from '@/ui/Chip';
import { ChipRow } from '@/ui/ChipRow';
import { type FilterId, SEARCH_FILTERS } from './searchFilters';

type FilterChipsProps = { chosen: FilterId; onChoose: (filter: FilterId) => void };

/** Narrows the search. A second press on a chip takes its choice back. */
export const FilterChips = memo(function FilterChips({ chosen, onChoose }: FilterChipsProps) {
  return (
    <ChipRow margin={SPACE.pageMargin}>
      {SEARCH_FILTERS.map(({ id, label }) => (
        <Chip
          key={id}
          text={label}
          accessibilityLabel={`Filter: ${label}`}
          selected={id === chosen}
          outlined={id !== chosen}
          inked
          onPress={() => onChoose(id === chosen ? 'all' : id)}
        />
      ))}
    </ChipRow>
  );
});
