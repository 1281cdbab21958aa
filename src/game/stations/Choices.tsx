import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

/** What can be worked on, in a row of chips below the target. */
export const Choices = ({ children }: { children: ReactNode }) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={{ flexGrow: 0, maxWidth: '100%' }}
    contentContainerStyle={{ gap: 4, paddingHorizontal: 4 }}
  >
    {children}
  </ScrollView>
);
