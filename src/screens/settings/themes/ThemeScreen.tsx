import { useDeferredValue, useState } from 'react';
import { useTheme } from '@/theme/useTheme';
import { ScrollingColumn, useScrolling } from '@/ui/scroll/nearScreen';
import { noteScroll } from '@/ui/scroll/scrolled';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { ClassicThemes } from './ClassicThemes';
import { MixModes } from './MixModes';
import { PlusThemes } from './PlusThemes';

/** Every theme that can be worn today, and how it changes from start to start. */
export function ThemeScreen() {
  const scrolling = useScrolling();
  const worn = useTheme();
  const [dark, setDark] = useState(worn.dark);
  // Deferred: the switch moves at once, and the many cards follow.
  const shownDark = useDeferredValue(dark);
  return (
    <GroupedScreen
      title="Theme"
      scroll={{
        onScroll: () => {
          scrolling.tell();
          noteScroll();
        },
        onContentSizeChange: scrolling.tell,
        scrollEventThrottle: 32,
      }}
    >
      <MixModes />
      <Section>
        <ToggleRow
          label="Preview in Dark Mode"
          detail="Only here: Appearance stays as it is"
          on={dark}
          onChange={setDark}
        />
      </Section>
      <ScrollingColumn value={scrolling}>
        <PlusThemes dark={shownDark} />
      </ScrollingColumn>
      <ClassicThemes dark={shownDark} />
    </GroupedScreen>
  );
}
