import { View } from 'react-native';
import type { PageDateDraft } from '@/model/pages/pageDateDraft';
import { neutralTime } from '@/model/time/clockTime';
import { startOf } from '@/model/time/parseClockLabel';
import { useTheme } from '@/theme/useTheme';
import { OutlinedField } from '@/ui/sheet/OutlinedField';
import { SheetButton } from '@/ui/sheet/SheetButton';
import { TimeField } from '@/ui/time/TimeField';

type PageTimesProps = {
  draft: PageDateDraft;
  onChange: (times: Pick<PageDateDraft, 'from' | 'to'>) => void;
};

/** When the days of a page begin and end. */
export function PageTimes({ draft: { from, to }, onChange }: PageTimesProps) {
  const { sheet } = useTheme().colors;
  return (
    <View style={{ gap: 4 }}>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <TimeField
          label="Starts"
          value={from}
          fallback="09:00"
          surface={sheet}
          onChange={(time) => onChange({ from: time, to })}
        />
        {from ? (
          <TimeField
            label="Ends"
            value={to}
            fallback={twoHoursAfter(from)}
            start={from}
            surface={sheet}
            onChange={(time) => onChange({ from, to: time })}
          />
        ) : (
          <OutlinedField flex label="Ends" value="" placeholder="—" surface={sheet} />
        )}
      </View>
      {from && (
        <View style={{ alignItems: 'flex-start' }}>
          <SheetButton
            label="Clear times"
            onPress={() => onChange({ from: undefined, to: undefined })}
          />
        </View>
      )}
    </View>
  );
}

/** twoHoursAfter('23:15') // '01:15' */
function twoHoursAfter(time: string): string {
  const { hours, minutes } = startOf(time) ?? { hours: 0, minutes: 0 };
  return neutralTime({ hours: (hours + 2) % 24, minutes });
}
