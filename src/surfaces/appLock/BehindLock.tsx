import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { OnlySeen } from '@/ui/OnlySeen';
import { useAppCover } from './useAppCover';

/** Holds everything that the application's lock keeps from being read, touched and typed in. */
export function BehindLock({ children }: { children: ReactNode }) {
  const cover = useAppCover();
  return (
    <OnlySeen active={cover !== null} style={[styles.fill, cover !== null && styles.unseen]}>
      {children}
    </OnlySeen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, unseen: { opacity: 0 } });
