import { Text } from 'react-native';

export function PagesScreen() {
  return <Text role="heading">Pages</Text>;
}
