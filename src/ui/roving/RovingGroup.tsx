import { View } from 'react-native';
import type { RovingGroupProps } from './types';

/** Android moves the focus by arrow keys itself. */
export const RovingGroup = ({ onBeyond, ...view }: RovingGroupProps) => <View {...view} />;
