import { useEffect } from 'react';
import { EndLine } from '@/brand/EndLine';
import { TitleMark } from '@/brand/TitleMark';
import { DeveloperSection } from '@/game/developer/DeveloperSection';
import { GameSection } from '@/game/GameSection';
import { device } from '@/platform/device';
import { CrazySection } from '@/play/settings/CrazySection';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { loadAllVoices } from '@/voice/say';
import { AccessibilitySection } from './sections/AccessibilitySection';
import { DataSection } from './sections/DataSection';
import { HelpSection } from './sections/HelpSection';
import { LookSection } from './sections/LookSection';
import { PagesSection } from './sections/PagesSection';
import { PeopleSection } from './sections/PeopleSection';
import { PrivacySection } from './sections/PrivacySection';
import { RemindersSection } from './sections/RemindersSection';
import { SyncSection } from './sections/SyncSection';
import { WritingSection } from './sections/WritingSection';
import { VersionLine } from './VersionLine';

/** All settings. The sections are independent of each other. */
export function SettingsScreen() {
  useEffect(loadAllVoices, []);
  return (
    <GroupedScreen title={<TitleMark word="Settings" hop />}>
      <PeopleSection />
      <WritingSection />
      <PagesSection />
      <RemindersSection />
      <LookSection />
      <AccessibilitySection />
      <CrazySection />
      <GameSection />
      <PrivacySection />
      <SyncSection />
      <DataSection />
      <HelpSection />
      <DeveloperSection />
      <EndLine text={`Your notes stay ${device.place}`} />
      <VersionLine />
    </GroupedScreen>
  );
}
