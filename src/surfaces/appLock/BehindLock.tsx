import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/ui/Inert';
import { useAppCover } from './useAppCover';

/** Holds everything that the application's lock keeps from being read, touched and typed in. */
export function BehindLock({ children }: { children: ReactNode }) {
  const cover = useAppCover();
  return (
    <Inert active={cover !== null} style={[styles.fill, cover !== null && styles.unseen]}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, unseen: { opacity: 0 } });
