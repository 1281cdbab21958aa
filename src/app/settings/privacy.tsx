export { PrivacyScreen as default } from '@/screens/settings/privacy/PrivacyScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
