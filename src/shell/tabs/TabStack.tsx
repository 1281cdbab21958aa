import { Stack } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { useCramped } from '@/editor/column/useCramped';
import { PassingAccent, usePassingAccent } from '@/theme/useTheme';
import { useStackOptions } from '../useStackOptions';
import { LetGo } from './LetGo';
import { RestingTab } from './RestingTab';
import { TABS } from './tabs';
import { useFrontTab } from './useFrontTab';

/** The stack of screens inside a tab. */
export function TabStack({ segment }: { segment: string }) {
  const tab = TABS.find(({ group }) => group === segment);
  return (
    <RestingTab group={segment}>
      <PartyInFront group={segment}>
        <Stack
          screenOptions={{ ...useStackOptions(), headerShown: !useCramped() }}
          screenLayout={letGo}
        >
          {tab && (
            <Stack.Screen name={tab.root} options={{ headerShown: false, title: tab.label }} />
          )}
        </Stack>
      </PartyInFront>
    </RestingTab>
  );
}

const letGo = ({ route, children }: { route: { key: string }; children: ReactNode }) => (
  <LetGo routeKey={route.key}>{children}</LetGo>
);

/** While a party changes the accent colour, only re-renders the tab in front. The others re-render when it is over. */
function PartyInFront({ group, children }: { group: string; children: ReactNode }) {
  const passing = usePassingAccent();
  const isInFront = useFrontTab() === group;
  const [party, setParty] = useState({ passing, shown: passing });
  // Only when the colour changes: coming back to a tab must not wait for a re-render.
  if (party.passing !== passing)
    setParty({ passing, shown: isInFront || passing === null ? passing : party.shown });
  return <PassingAccent value={party.shown}>{children}</PassingAccent>;
}
