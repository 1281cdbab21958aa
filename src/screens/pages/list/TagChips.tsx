import { memo } from 'react';
import type { TagInUse } from '@/model/pages/tags';
import { SPACE } from '@/theme/typeStyles';
import { Chip } from '@/ui/Chip';
import { ChipRow } from '@/ui/ChipRow';

type TagChipsProps = {
  tags: readonly TagInUse[];
  chosen: string | undefined;
  onChoose: (tag: string | undefined) => void;
};

/** Narrows the list to the pages with one tag. */
export const TagChips = memo(function TagChips({ tags, chosen, onChoose }: TagChipsProps) {
  return (
    <ChipRow role="tablist" aria-label="Tags" margin={SPACE.pageMargin}>
      <Chip
        role="tab"
        text="All"
        accessibilityLabel="All pages"
        selected={!chosen}
        onPress={() => onChoose(undefined)}
      />
      {tags.map(({ tag }) => (
        <Chip
          key={tag}
          role="tab"
          text={`#${tag}`}
          accessibilityLabel={`Tag ${tag}`}
          selected={tag === chosen}
          onPress={() => onChoose(tag)}
        />
      ))}
    </ChipRow>
  );
});
