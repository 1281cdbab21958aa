import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { own } from '@/model/own';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useAccent, useTheme } from '@/theme/useTheme';
import { film } from '@/ui/motion/film';
import { Moving } from '../moving/Moving';
import type { Size } from '../size';
import { type BackdropPiece, backdropPieces } from './backdropPieces';
import { BACKDROPS, type BackdropSpec } from './backdropSpecs';
import { Glint, ShootingStar, Stars, Waves } from './extras';
import { PIECE_MOTIONS } from './pieceMotions';

/** The theme's own check marks on their way through the window. */
export const CrazyBackdrop = memo(function CrazyBackdrop(size: Size) {
  const { id } = useTheme();
  const spec = own(BACKDROPS, id);
  const pieces = useMemo(() => (spec ? backdropPieces(id, spec) : []), [id, spec]);
  if (!spec) return null;
  const { extra } = spec;
  return (
    <>
      {(extra === 'stars' || id === 'space') && <Stars {...size} />}
      {pieces.map((piece, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: A piece is what it is by its place.
        <Piece key={at} at={at} piece={piece} spec={spec} {...size} />
      ))}
      {extra === 'shootingStar' && <ShootingStar {...size} />}
      {extra === 'waves' && <Waves {...size} />}
      {extra === 'glint' && <Glint {...size} />}
    </>
  );
});

/** How often a second what drifts by moves. */
const RATE = 30;

type PieceProps = Size & { at: number; piece: BackdropPiece; spec: BackdropSpec };

function Piece({ at, piece, spec, w, h }: PieceProps) {
  const { motion, count, seconds } = spec;
  const { strength, pictures, fast, lookAt } = PIECE_MOTIONS[motion];
  const way = useMemo(
    () => film(pictures * seconds, lookAt({ piece, at, count }, { w, h })),
    [pictures, seconds, lookAt, count, piece, at, w, h],
  );
  // Of a trail the first print comes first; of everything else nobody can tell.
  const ahead = motion === 'trail' ? (1 - piece.delay) % 1 : piece.delay;
  return (
    <Moving
      film={way}
      seconds={seconds}
      rate={fast ? undefined : RATE}
      ahead={ahead}
      style={{ width: piece.size, height: piece.size }}
    >
      <View style={{ opacity: strength * piece.opacity }}>
        <Check size={piece.size} />
      </View>
    </Moving>
  );
}

const Check = memo(function Check({ size }: { size: number }) {
  const { colors, plus } = useTheme();
  const accent = useAccent();
  const drawings = useDrawings(plus !== null);
  if (!plus || !drawings) return null;
  const { PlusCheck } = drawings;
  return (
    <PlusCheck
      style={plus.check}
      done
      size={size}
      fill={accent}
      ink={colors.onAccent}
      ring={accent}
    />
  );
});
