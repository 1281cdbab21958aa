import { Fragment, type ReactNode } from 'react';
import { Text } from 'react-native';
import type { PageDateGroups } from '@/model/pages/pageOrder';
import type { Page } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { HeaderLine, ListGroup, ListHeader } from './ListGroup';
import { PageRow } from './PageRow';

type DateGroupsProps = {
  groups: PageDateGroups;
  /** How many pages to render. */
  limit: number;
  textOf: (page: Page) => string;
  pastOpen: boolean;
  onPastOpen: (open: boolean) => void;
  /** Stands at the end of the first header. */
  sortMenu: ReactNode;
};

/** The pages, grouped by date. Past ones are collapsed at first. */
export function DateGroups(props: DateGroupsProps) {
  const { groups, limit, textOf, pastOpen, onPastOpen, sortMenu } = props;
  const { past } = groups;
  const named = [
    { title: 'TODAY', pages: groups.today },
    { title: 'UPCOMING', pages: groups.upcoming },
    { title: 'NO DATE', pages: groups.none },
  ].filter(({ pages }) => pages.length > 0);

  let left = limit;
  const draw = (pages: readonly Page[]) => {
    const drawn = pages.slice(0, left);
    left -= drawn.length;
    return (
      <ListGroup>
        {drawn.map((page) => (
          <PageRow key={page.id} page={page} text={textOf(page)} />
        ))}
      </ListGroup>
    );
  };

  return (
    <>
      {named.map(
        ({ title, pages }, index) =>
          left > 0 && (
            <Fragment key={title}>
              <ListHeader title={title} extra={index === 0 && sortMenu} />
              {draw(pages)}
            </Fragment>
          ),
      )}
      {left > 0 && past.length > 0 && (
        <>
          <HeaderLine>
            <PastButton count={past.length} open={pastOpen} onPress={() => onPastOpen(!pastOpen)} />
            {named.length === 0 && sortMenu}
          </HeaderLine>
          {pastOpen && draw(past)}
        </>
      )}
    </>
  );
}

type PastButtonProps = { count: number; open: boolean; onPress: () => void };

function PastButton({ count, open, onPress }: PastButtonProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <Touchable
      role="button"
      aria-label={`Past, ${howMany(count, 'page')}`}
      aria-expanded={open}
      hitSlop={6}
      onPress={onPress}
      style={styles.past}
    >
      <Text style={styles.text}>{`Past · ${howMany(count, 'page')}`}</Text>
      <Icon
        fallback={open ? 'chevron-down' : 'chevron-forward'}
        size={16}
        color={theme.colors.secondary}
      />
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  past: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 40,
    marginLeft: -8,
    paddingHorizontal: 8,
    borderRadius: 10,
  },
  text: { ...brand.secondary, color: colors.secondary },
}));
