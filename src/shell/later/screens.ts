// What opens over the tabs. The browser fetches all of it as one file: files that share much would bring
// their common part to the start. The small forms aren't among them: they give the focus back to what was
// focused when they came.
export { BlocksGuide } from '@/screens/guide/BlocksGuide';
export { ImportOpen } from '@/screens/import/ImportOpen';
export { ImportReview } from '@/screens/import/ImportReview';
export { ImportScreen } from '@/screens/import/ImportScreen';
export { DataScreen } from '@/screens/settings/data/DataScreen';
export { FontScreen } from '@/screens/settings/FontScreen';
export { HelpScreen } from '@/screens/settings/help/HelpScreen';
export { AppIconScreen } from '@/screens/settings/icon/AppIconScreen';
export { NotificationSettings } from '@/screens/settings/NotificationSettings';
export { PickScreen } from '@/screens/settings/PickScreen';
export { PatchNotes } from '@/screens/settings/patchNotes/PatchNotes';
export { PrivacyScreen } from '@/screens/settings/privacy/PrivacyScreen';
export { ScheduleSettings } from '@/screens/settings/ScheduleSettings';
export { SettingsScreen } from '@/screens/settings/SettingsScreen';
export { SmartFormatSettings } from '@/screens/settings/SmartFormatSettings';
export { ThemeMixScreen } from '@/screens/settings/themes/ThemeMixScreen';
export { ThemeScreen } from '@/screens/settings/themes/ThemeScreen';
export { ShareScreen } from '@/screens/share/ShareScreen';
export { AddToPageSheet } from '@/screens/sheets/AddToPageSheet';
export { DuplicateForDateSheet } from '@/screens/sheets/DuplicateForDateSheet';
export { FolderLookSheet } from '@/screens/sheets/FolderLookSheet';
export { MoveToPageSheet } from '@/screens/sheets/MoveToPageSheet';
export { NewFolderSheet } from '@/screens/sheets/NewFolderSheet';
export { NoteMenuSheet } from '@/screens/sheets/NoteMenuSheet';
export { PageFolderSheet } from '@/screens/sheets/PageFolderSheet';
export { PageOptionsSheet } from '@/screens/sheets/PageOptionsSheet';
export { LocationSheet } from '@/screens/sheets/places/LocationSheet';
export { ScanPlacesSheet } from '@/screens/sheets/places/ScanPlacesSheet';
export { SaveTemplateSheet } from '@/screens/sheets/SaveTemplateSheet';
export { ScheduleSheet } from '@/screens/sheets/schedule/ScheduleSheet';
export { SendCopySheet } from '@/screens/sheets/sendCopy/SendCopySheet';
export { ShareCardSheet } from '@/screens/sheets/shareCard/ShareCardSheet';
export { TemplatesSheet } from '@/screens/sheets/TemplatesSheet';
