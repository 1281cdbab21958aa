import { Text } from 'react-native';

/** Leads to the calendar, and does nothing else. */
export default function Opens() {
  return <Text>Today</Text>;
}
