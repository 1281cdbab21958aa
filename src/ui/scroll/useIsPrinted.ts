import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { hearOf } from '@/state/happenings';

/** Whether the browser is printing the screen that this is on. Nobody scrolls on paper, so all has to be there. */
export function useIsPrinted(): boolean {
  const navigation = useNavigation();
  const [isPrinted, setPrinted] = useState(false);
  useEffect(
    () => hearOf('printed', (isPrinting) => setPrinted(isPrinting && navigation.isFocused())),
    [navigation],
  );
  return isPrinted;
}
