export { GalleryRoute as default } from '@/gallery/GalleryRoute';
export { ScreenError as ErrorBoundary } from '@/ui/ScreenError';
