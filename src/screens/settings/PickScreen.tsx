import { Redirect, useRouter } from 'expo-router';
import { useState } from 'react';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';
import { currentPick } from './pick';

/** The screen on which `pickFrom` lets the user choose. */
export function PickScreen() {
  const router = useRouter();
  const [request] = useState(currentPick);
  useOnUnmount(() => request?.answer(null));

  // A reload and the browser's Forward open this screen without a request.
  if (!request) return <Redirect href="/settings" />;
  const choose = (index: number) => {
    request.answer(index);
    router.back();
  };
  return (
    <GroupedScreen title={request.title}>
      <Section>
        {request.options.map((option, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: Two options may read alike, and none moves.
          <Row key={index} label={option} onPress={() => choose(index)} />
        ))}
      </Section>
    </GroupedScreen>
  );
}
