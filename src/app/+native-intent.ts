export { redirectSystemPath } from '@/shell/arrivals/redirectSystemPath';
