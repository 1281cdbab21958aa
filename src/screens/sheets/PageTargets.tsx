import { useMemo } from 'react';
import type { MoveTarget } from '@/model/pages/moveNoteToPage';
import { sortedPages } from '@/model/pages/pageOrder';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Page } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';
import { joinParts } from '@/model/text/joinParts';
import { shareAccess } from '@/sharing/shareAccess';
import { whoShares } from '@/sharing/shareLook';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** The pages to which the user may add something, in the order of the list of pages. */
export function usePageTargets(): readonly Page[] {
  const pages = useNotes(({ data }) => sortedPages(data));
  return useMemo(() => pages.filter(({ shared }) => shareAccess(shared) === 'full'), [pages]);
}

type PageTargetsProps = {
  newPage: { readonly label: string; readonly detail?: string };
  pages: readonly Page[];
  onChoose: (target: MoveTarget) => void;
};

/** Asks where something shall go: to a new page, or to the end of one that is there. */
export function PageTargets({ newPage, pages, onChoose }: PageTargetsProps) {
  const { colors } = useTheme();
  return (
    <>
      <Section>
        <Row
          {...newPage}
          labelStyle={{ color: colors.accentText, fontWeight: '600' }}
          onPress={() => onChoose({ newPage: true })}
        />
      </Section>
      {pages.length > 0 && (
        <Section title="Add to the end of">
          {pages.map((page) => (
            <Row
              key={page.id}
              label={page.title || UNTITLED_PAGE}
              detail={detailOf(page)}
              onPress={() => onChoose({ pageId: page.id })}
            />
          ))}
        </Section>
      )}
    </>
  );
}

/**
 * The line below a page's title: the subtitle, unless the page is locked, and who else reads what
 * is added.
 */
function detailOf({ locked, subtitle, shared }: Page): string | undefined {
  const others = shared ? whoShares(shared) : '';
  const readers = shared?.mine ? `Shared ${others}`.trim() : capitalise(others);
  return joinParts(locked ? 'Locked' : subtitle, readers) || undefined;
}
