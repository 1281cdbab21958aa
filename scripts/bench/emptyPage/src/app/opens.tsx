import { useRouter } from 'expo-router';
import { Pressable, Text } from 'react-native';

/** Leads to the calendar, and does nothing else. */
export default function Opens() {
  const router = useRouter();
  return (
    <Pressable role="tab" aria-label="Calendar" onPress={() => router.push('/calendar')}>
      <Text>Calendar</Text>
    </Pressable>
  );
}
