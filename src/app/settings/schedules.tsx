export { ScheduleSettings as default } from '@/screens/settings/ScheduleSettings';
