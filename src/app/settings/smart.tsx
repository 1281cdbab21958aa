export { SmartFormatSettings as default } from '@/screens/settings/SmartFormatSettings';
