import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { StillSvg } from '@/theme/marks/StillSvg';
import type { Size } from './size';

type StillProps = Size & { opacity?: number; children: ReactNode };

/** A drawing over the whole backdrop that stays as it is. */
export const Still = ({ w, h, opacity, children }: StillProps) => (
  <View style={[StyleSheet.absoluteFill, { opacity }]}>
    <StillSvg width={w} height={h}>
      {children}
    </StillSvg>
  </View>
);
