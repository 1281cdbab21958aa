import { memo, useMemo } from 'react';
import { Path } from 'react-native-svg';
import { own } from '@/model/own';
import { StillSvg } from '@/theme/marks/StillSvg';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useAccent, useTheme } from '@/theme/useTheme';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { PAW } from '../aura/auraLayers';
import { Moving } from '../moving/Moving';
import type { Size } from '../size';
import { type BackdropPiece, backdropPieces } from './backdropPieces';
import { BACKDROPS, type BackdropSpec } from './backdropSpecs';
import { Glint, ShootingStar, Stars, Waves } from './extras';
import { PIECE_MOTIONS } from './pieceMotions';

/** The theme's own check marks, moving through the window. */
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
        // biome-ignore lint/suspicious/noArrayIndexKey: Pieces are never reordered.
        <Piece key={at} at={at} piece={piece} spec={spec} {...size} />
      ))}
      {extra === 'shootingStar' && <ShootingStar {...size} />}
      {extra === 'waves' && <Waves {...size} />}
      {extra === 'glint' && <Glint {...size} />}
    </>
  );
});

type PieceProps = Size & { at: number; piece: BackdropPiece; spec: BackdropSpec };

function Piece({ at, piece, spec, w, h }: PieceProps) {
  const { motion, count, seconds } = spec;
  // Gems have white facets, which would be too bright at full opacity.
  const light = useTheme().gem ? 0.5 : 1;
  const { strength, keyframesPerSecond, fps, lookAt } = PIECE_MOTIONS[motion];
  const strongest = light * strength * piece.opacity;
  const way = useMemo(() => {
    const look = lookAt({ piece, at, count }, { w, h });
    return makeKeyframes(keyframesPerSecond * seconds, (progress) => {
      const { opacity, ...place } = look(progress);
      return opacity === undefined ? place : { ...place, opacity: strongest * opacity };
    });
  }, [keyframesPerSecond, seconds, lookAt, count, piece, at, w, h, strongest]);
  // The prints of a trail appear in their order. Anywhere else the order doesn't matter.
  const ahead = motion === 'trail' ? (1 - piece.delay) % 1 : piece.delay;
  return (
    <Moving
      keyframes={way}
      seconds={seconds}
      fps={fps}
      ahead={ahead}
      style={{ width: piece.size, height: piece.size, opacity: strongest }}
    >
      <Check size={piece.size} />
    </Moving>
  );
}

const Check = memo(function Check({ size }: { size: number }) {
  const { colors, plus } = useTheme();
  const accent = useAccent();
  const drawings = useDrawings(plus !== null);
  if (!plus || !drawings) return null;
  const { PlusCheck } = drawings;
  if (plus.check === 'paw') {
    return (
      <StillSvg many width={size} height={size} viewBox="-11 -12 22 22">
        <Path d={PAW} fill={accent} />
      </StillSvg>
    );
  }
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
