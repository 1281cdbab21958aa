import { StyleSheet, View } from 'react-native';
import { looseEndKey } from '@/model/notes/looseEndKey';
import { itemReminderAt } from '@/model/notices/itemReminderAt';
import { mayRemind } from '@/model/notices/itemTimes';
import { reminderText } from '@/model/notices/reminderText';
import { own } from '@/model/own';
import type { ListItem } from '@/model/records';
import { hasNotifications } from '@/platform/notifications/hasNotifications';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { BRAND_FONT } from '@/theme/fonts';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { CappedText } from '@/ui/text/CappedText';
import { useClockPref } from '@/ui/time/useClockPref';
import { useMinute } from '@/ui/time/useMinute';

type ReminderChipProps = { blockId: string; segId: string; item: ListItem; fontScale: number };

/** Says when an item will remind, with a crossed-out bell if notifications are off. Items without a time have none. */
export function ReminderChip({ blockId, segId, item, fontScale }: ReminderChipProps) {
  useClockPref();
  const { colors, content } = useTheme();
  const now = useMinute();
  const isOn = useNotes(({ settings }) => settings.itemReminders);
  const block = useNotes(({ data }) => own(data.blocks, blockId));
  const isHandled = useNotes(({ settings }) =>
    settings.looseEndsHandled.includes(looseEndKey(blockId, item.id)),
  );
  const isRefused = useUI((ui) => ui.noticesRefused);
  if (!hasNotifications || !isOn || isHandled || !block || !mayRemind(block)) return null;
  const at = itemReminderAt(block, segId, item, now);
  if (!at) return null;

  const text = reminderText(at, now);
  return (
    <View style={[styles.line, { height: content.body.lineHeight * fontScale }]}>
      <View
        role="img"
        aria-label={`Reminder at ${text}${isRefused ? ', but notifications are off' : ''}`}
        style={[styles.chip, { backgroundColor: colors.accentSoft }]}
      >
        <Icon
          fallback={isRefused ? 'notifications-off' : 'notifications'}
          size={isRefused ? 12 : 10}
          color={colors.accentSoftText}
        />
        <CappedText maxScale={1.4} style={[styles.text, { color: colors.accentSoftText }]}>
          {text}
        </CappedText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { justifyContent: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
  },
  text: { fontFamily: BRAND_FONT.semibold, fontSize: 11, lineHeight: 15 },
});
