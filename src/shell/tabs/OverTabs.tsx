import { useSegments } from 'expo-router';
import { AccessoryBar } from '@/editor/toolbar/AccessoryBar';
import { BlockPicker } from '@/editor/toolbar/picker/BlockPicker';
import { TabMascot } from '@/play/playful';
import { useWide } from '@/ui/window/useWide';
import { TABS } from './tabs';

/** What is drawn over the tabs, later elements above earlier ones. Removed while a sheet is open. */
export function OverTabs() {
  const [route, group = TABS[0]?.group]: readonly string[] = useSegments();
  const isWide = useWide();
  if (route !== '(tabs)') return null;
  const tab = TABS.findIndex((place) => place.group === group);
  return (
    <>
      {!isWide && tab >= 0 && <TabMascot tab={tab} />}
      {FOR_WRITING}
    </>
  );
}

/** A constant element, so that it doesn't re-render with each tab. */
const FOR_WRITING = (
  <>
    <BlockPicker />
    <AccessoryBar />
  </>
);
