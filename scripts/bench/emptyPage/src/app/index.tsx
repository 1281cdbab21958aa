import { TextInput } from 'react-native';

export default function Page() {
  return <TextInput aria-label="Text" multiline />;
}
