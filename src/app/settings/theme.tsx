export { ThemeScreen as default } from '@/screens/settings/themes/ThemeScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
