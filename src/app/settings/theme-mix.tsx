export { ThemeMixScreen as default } from '@/screens/settings/themes/ThemeMixScreen';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
