import { fileName } from '@/model/text/fileName';
import { shareFile } from '@/platform/shareFile';
import { calendarFile } from './calendarFile';
import type { PhoneCalendar } from './types';

export const phoneCalendar: PhoneCalendar = {
  givesFile: true,
  offer: (events, permit) =>
    shareFile(
      { name: `${fileName(events[0].title, 'Event')}.ics`, mimeType: 'text/calendar' },
      (write) => write(calendarFile(events, new Date())),
      permit,
    ),
};
