import { useRouter } from 'expo-router';
import type { Page } from '@/model/records';
import { Row, type RowProps } from '@/ui/sheet/Row';

type SharePageRowProps = Pick<RowProps, 'leading' | 'tile' | 'right'> & { page: Page };

/** Leads to the people who have a page. */
export function SharePageRow({ page: { id, shared }, ...look }: SharePageRowProps) {
  const router = useRouter();
  const people = shared?.with.join(', ') || 'See who’s on it';
  return (
    <Row
      {...look}
      label={shared ? 'Shared with people' : 'Share with people'}
      detail={shared ? people : 'Edit it together, live'}
      onPress={() => router.push({ pathname: '/share-with', params: { kind: 'page', id } })}
    />
  );
}
