export { PatchNotes as default } from '@/screens/settings/patchNotes/PatchNotes';
