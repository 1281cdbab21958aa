import { Stack, useLocalSearchParams } from 'expo-router';
import { own } from '@/model/own';
import { shareAccess } from '@/sharing/shareAccess';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { UIFontContext } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { DeletePage } from './pageOptions/DeletePage';
import type { PageOptionsProps } from './pageOptions/pageOptionsProps';
import { ReusePage } from './pageOptions/ReusePage';
import { ThisPage } from './pageOptions/ThisPage';
import { TidyPage } from './pageOptions/TidyPage';

/** Everything that can be set on one page, or done with it. */
export function PageOptionsSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const title = useNotes(({ data }) => own(data.pages, id)?.title);
  return (
    <>
      <Stack.Screen options={{ ...doneHeaderOptions(), title: title || 'Page options' }} />
      <PageSheet about={{ pageId: id }}>
        <PageOptions pageId={id} />
      </PageSheet>
    </>
  );
}

function PageOptions({ pageId }: { pageId: string }) {
  const page = useNotes(({ data }) => own(data.pages, pageId));
  if (!page) return null;
  const options: PageOptionsProps = { page, canChange: shareAccess(page.shared) === 'full' };
  return (
    <UIFontContext value="system">
      <GroupedScreen>
        <ThisPage {...options} />
        {options.canChange && <TidyPage {...options} />}
        <ReusePage {...options} />
        <DeletePage {...options} />
      </GroupedScreen>
    </UIFontContext>
  );
}
