import { useRoute } from 'expo-router';
import { folderName } from '@/model/pages/folders';

/**
 * The folder that a screen was opened for. The router's own hook for parameters decodes them a second
 * time, and would take a folder "50%25" for "50%".
 */
export function useFolderParam(): string {
  const { params = {} } = useRoute<{ key: string; name: string; params?: { name?: string } }>();
  return folderName(params.name ?? '');
}
