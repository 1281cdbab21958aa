import { folderName } from '@/model/pages/folders';
import { useRouteTexts } from '../useRouteTexts';

/** The folder that a screen was opened for. */
export const useFolderParam = (): string =>
  folderName(useRouteTexts<{ name: string }>().name ?? '');
