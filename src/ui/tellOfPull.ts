import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { tellOf } from '@/state/happenings';

/** Call it with each scroll event of a list that can be pulled down. */
export const tellOfPull = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
  tellOf('pulled', Math.max(0, -nativeEvent.contentOffset.y));
