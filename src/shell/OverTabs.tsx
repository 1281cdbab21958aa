import { useSegments } from 'expo-router';
import { AccessoryBar } from '@/editor/toolbar/AccessoryBar';
import { BlockPicker } from '@/editor/toolbar/picker/BlockPicker';

/** What lies over the tabs, each above the ones before it. It goes while a sheet is open over them. */
export function OverTabs() {
  const [route] = useSegments();
  if (route !== '(tabs)') return null;
  return (
    <>
      <BlockPicker />
      <AccessoryBar />
    </>
  );
}
