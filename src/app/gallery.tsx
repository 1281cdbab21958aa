export { GalleryRoute as default } from '@/ui/gallery/GalleryRoute';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
