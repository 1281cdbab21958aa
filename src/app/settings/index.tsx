export { SettingsScreen as default } from '@/screens/settings/SettingsScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
