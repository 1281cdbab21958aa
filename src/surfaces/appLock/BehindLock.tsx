import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/ui/Inert';
import { useAppCover } from './useAppCover';

/** Hides its children and makes them inert while the application is locked or covered. */
export function BehindLock({ children }: { children: ReactNode }) {
  const cover = useAppCover();
  return (
    <Inert active={cover !== null} style={[styles.fill, cover !== null && styles.unseen]}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, unseen: { opacity: 0 } });
