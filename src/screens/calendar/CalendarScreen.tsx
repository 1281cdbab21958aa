import { Text } from 'react-native';

export function CalendarScreen() {
  return <Text role="heading">Calendar</Text>;
}
