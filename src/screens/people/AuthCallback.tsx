import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { withPeople } from '@/people/withPeople';
import { useTheme } from '@/theme/useTheme';

/** Where the link of a sign-in e-mail leads. It signs the user in and takes them back to where they were. */
export function AuthCallback() {
  const { colors } = useTheme();
  const router = useRouter();
  const { '#': hash, ...query } = useLocalSearchParams();
  const words = Object.entries(query).map(([name, value]) => `${name}=${value}`);
  const link = `?${words.join('&')}#${hash ?? ''}`;
  // A sign-in link works only once.
  const isTaken = useRef(false);

  useEffect(() => {
    if (isTaken.current) return;
    isTaken.current = true;
    const follow = async () => (await withPeople()).followSignInLink(link);
    void follow().finally(() => {
      if (router.canGoBack()) router.back();
      else router.replace('/');
    });
  }, [link, router]);

  return (
    <View
      role="main"
      aria-label="Signing in"
      style={{ flex: 1, justifyContent: 'center', backgroundColor: colors.background }}
    >
      <ActivityIndicator size="large" color={colors.accentText} />
    </View>
  );
}
