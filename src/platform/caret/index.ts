import { useFocusedInputHandler } from 'react-native-keyboard-controller';
import { scheduleOnRN } from 'react-native-worklets';
import type { UseCaret } from './types';

export const useCaret: UseCaret = (onMove) => {
  useFocusedInputHandler(
    {
      onSelectionChange: ({ selection }) => {
        'worklet';
        scheduleOnRN(onMove, { top: selection.start.y, bottom: selection.end.y });
      },
    },
    [onMove],
  );
};
