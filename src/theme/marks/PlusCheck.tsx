import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { BRAND_FONT } from '../fonts';
import { Glyph } from './Glyph';
import { type CheckLook, GlyphCheck } from './GlyphCheck';
import { type GlyphStyle, glyphOf, isGlyph } from './glyphs';
import { BANANA, patches } from './markShapes';
import { StillSvg } from './StillSvg';

/** Names a drawing of a check box. */
export type CheckStyle = 'bracket' | keyof typeof DRAWN | GlyphStyle;

type PlusCheckProps = CheckLook & { style: CheckStyle; size: number };

/**
 * The check box of a decorated theme. It is hidden from assistive technology: the control around it has the
 * label.
 */
export function PlusCheck(props: PlusCheckProps) {
  const { style, size } = props;
  if (style === 'bracket') return <Bracket {...props} />;

  return (
    <StillSvg many width={size} height={size} viewBox="0 0 24 24">
      {isGlyph(style) ? <GlyphCheck {...props} kind={glyphOf(style)} /> : DRAWN[style](props)}
    </StillSvg>
  );
}

function Bracket({ done, size, fill, ring }: PlusCheckProps) {
  return (
    <View
      aria-hidden
      style={{ width: size * 1.35, height: size, alignItems: 'center', justifyContent: 'center' }}
    >
      <Text
        allowFontScaling={false}
        style={{
          fontFamily: BRAND_FONT.semibold,
          fontSize: size * 0.72,
          lineHeight: size,
          color: done ? fill : ring,
        }}
      >
        {done ? '[x]' : '[ ]'}
      </Text>
    </View>
  );
}

type Draw = (look: CheckLook) => ReactNode;

/** The style of a box: filled when ticked, else only an outline. */
function box({ done, fill, ring }: CheckLook) {
  return { fill: done ? fill : 'none', stroke: done ? fill : ring, strokeWidth: 1.6 } as const;
}

const ROUND = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

const Tick = ({ d, ink }: { d: string; ink: string }) => (
  <Path d={d} fill="none" stroke={ink} strokeWidth={1.9} {...ROUND} />
);

const FOUR_POINTS =
  'M12 3.2Q13.4 10.6 20.8 12Q13.4 13.4 12 20.8Q10.6 13.4 3.2 12Q10.6 10.6 12 3.2Z';

const TILT = 'rotate(-18 12 12)';

const KANGAROO =
  'M20.8 6.4L18.6 4.6L18.6 1.4L17.4 3.2L16.2 1.4L16.4 4.4C15.6 4.6 15.4 6 15.2 7.4C14.6 9.4 11.6 9.8 9.6 12.2C8 14 7.6 16 7.8 17.6C6.6 19 4.6 19.8 2 19.6L1.6 21C5 21.8 8.4 21 10.4 19.4L11.2 20.4L10.4 21.8H16.6L16.4 20.6L13.4 20C13.8 18.4 15.4 17 15.6 14.8C16.4 13.8 16.8 12.4 16.8 11L18.6 12.8L19.6 12L17.4 9.2C17.8 8.6 18.4 8.2 19 8C20 8 20.8 7.4 20.8 6.4Z';

/** Shows its children when ticked, else a dashed circle. */
const InDashedCircle = ({ done, ring, children }: CheckLook & { children: ReactNode }) =>
  done ? (
    children
  ) : (
    <Circle
      cx={12}
      cy={12}
      r={9.4}
      fill="none"
      stroke={ring}
      strokeWidth={1.6}
      strokeDasharray="3 2.4"
    />
  );

const DRAWN = {
  banana: (props) => (
    <InDashedCircle {...props}>
      <G transform="translate(12 12) scale(0.31) rotate(-14) translate(-38 -11)" {...ROUND}>
        <Path d={BANANA} fill={props.fill} stroke={props.fill} strokeWidth={2.4} />
        <Path d="M14 7C21 20 41 24 57 11" fill="none" stroke={props.ink} strokeWidth={3.2} />
      </G>
    </InDashedCircle>
  ),

  roo: (props) => (
    <InDashedCircle {...props}>
      <Path d={KANGAROO} fill={props.fill} stroke={props.fill} strokeWidth={0.8} {...ROUND} />
    </InDashedCircle>
  ),

  ball: (props) => (
    <InDashedCircle {...props}>
      <Circle cx={12} cy={12} r={9.8} fill={props.ink} stroke={props.fill} strokeWidth={1.6} />
      <Path d={patches([12, 12], 9.8)} fill={props.fill} stroke={props.fill} {...ROUND} />
    </InDashedCircle>
  ),

  pumpkin: (props) => (
    <InDashedCircle {...props}>
      <Glyph kind="pumpkin" ink={props.fill} paper={props.ink} />
    </InDashedCircle>
  ),

  gift: (props) => (
    <InDashedCircle {...props}>
      <Glyph kind="gift" ink={props.fill} paper={props.ink} />
    </InDashedCircle>
  ),

  heart: (props) => (
    <>
      <Path
        d="M12 20.3C6.2 16 3.2 12.8 3.2 9.3C3.2 6.4 5.3 4.5 7.8 4.5C9.6 4.5 11.1 5.4 12 6.9C12.9 5.4 14.4 4.5 16.2 4.5C18.7 4.5 20.8 6.4 20.8 9.3C20.8 12.8 17.8 16 12 20.3Z"
        {...box(props)}
        strokeLinejoin="round"
      />
      {props.done && <Tick d="M8.6 11.4L10.9 13.7L15.4 9.1" ink={props.ink} />}
    </>
  ),

  thumb: (props) => (
    <>
      <Circle cx={12} cy={12} r={10.2} {...box(props)} />
      {props.done && (
        <Path
          transform="translate(6.2 6) scale(0.5)"
          d="M1.5 10.5H5.5V22H1.5ZM7.5 10.6L12.4 1.4C14.6 1.4 15.9 3.1 15.5 5.2L14.7 9H20.6C22.3 9 23.5 10.5 23.1 12.2L21.2 20C20.9 21.2 19.9 22 18.7 22H7.5Z"
          fill={props.ink}
        />
      )}
    </>
  ),

  pixel: (props) => (
    <>
      <Rect x={3.5} y={3.5} width={17} height={17} {...box(props)} strokeWidth={2} />
      {props.done && (
        <Path
          d="M5 10H7V12H9V14H11V12H13V10H15V8H17V6H19V10H17V12H15V14H13V16H11V18H9V16H7V14H5Z"
          fill={props.ink}
        />
      )}
    </>
  ),

  coin: (props) => (
    <>
      <Circle cx={12} cy={12} r={9.6} {...box(props)} />
      {props.done && (
        <>
          <Circle cx={12} cy={12} r={7} fill="none" stroke={props.ink} strokeOpacity={0.35} />
          <Path
            d="M14.7 9.5C14.2 8.6 13.2 8.1 12 8.1C10.4 8.1 9.4 8.9 9.4 10C9.4 12.7 14.7 11.3 14.7 14C14.7 15.2 13.6 16 12 16C10.7 16 9.7 15.5 9.2 14.6M12 6.6V17.5"
            fill="none"
            stroke={props.ink}
            strokeWidth={1.6}
            {...ROUND}
          />
        </>
      )}
    </>
  ),

  paw: (props) => (
    <>
      <Circle cx={12} cy={12} r={9.6} {...box(props)} />
      {props.done && (
        <G fill={props.ink}>
          <Ellipse cx={12} cy={14.6} rx={3.6} ry={3} />
          <Circle cx={7.9} cy={11} r={1.5} />
          <Circle cx={10.4} cy={8.2} r={1.5} />
          <Circle cx={13.6} cy={8.2} r={1.5} />
          <Circle cx={16.1} cy={11} r={1.5} />
        </G>
      )}
    </>
  ),

  crest: (props) => (
    <>
      <Path
        d="M12 2.6C9.6 4.4 6.9 5.3 4 5.4V11.4C4 16.2 7.2 19.6 12 21.4C16.8 19.6 20 16.2 20 11.4V5.4C17.1 5.3 14.4 4.4 12 2.6Z"
        {...box(props)}
        strokeLinejoin="round"
      />
      {props.done && <Tick d="M8.4 11.6L10.9 14.1L15.7 9.2" ink={props.ink} />}
    </>
  ),

  wave: (props) => (
    <>
      <Circle cx={12} cy={12} r={9.6} {...box(props)} />
      {props.done && (
        <Tick
          d="M4.8 15.8C8.6 15.8 8 7.6 13.2 7.6C16.8 7.6 18.6 10.2 17.7 12.3C16.8 14.4 13.2 14.3 13 11.7"
          ink={props.ink}
        />
      )}
    </>
  ),

  crosshair: (props) => (
    <>
      <Circle cx={12} cy={12} r={8.6} {...box(props)} />
      <Path
        d="M12 1.5V6M12 18V22.5M1.5 12H6M18 12H22.5"
        stroke={props.done ? props.fill : props.ring}
        strokeWidth={1.6}
        strokeLinecap="round"
      />
      {props.done && <Circle cx={12} cy={12} r={2.4} fill={props.ink} />}
    </>
  ),

  planet: (props) => (
    <>
      <Ellipse
        cx={12}
        cy={12}
        rx={11}
        ry={3.6}
        transform={TILT}
        fill="none"
        stroke={props.done ? props.fill : props.ring}
        strokeOpacity={props.done ? 1 : 0.7}
        strokeWidth={1.4}
      />
      <Circle cx={12} cy={12} r={7.2} {...box(props)} />
      {props.done && (
        <>
          <Circle cx={9.5} cy={9.5} r={1.4} fill={props.ink} fillOpacity={0.6} />
          {/* The orbit where it passes in front. */}
          <Path
            d="M4.2 14.5A11 3.6 0 0 0 19.8 14.5"
            transform={TILT}
            fill="none"
            stroke={props.ink}
            strokeOpacity={0.95}
            strokeWidth={1.4}
          />
        </>
      )}
    </>
  ),

  sparkle: ({ done, fill, ring }) =>
    done ? (
      <Path
        d="M12 1.8Q13.6 10.4 22.2 12Q13.6 13.6 12 22.2Q10.4 13.6 1.8 12Q10.4 10.4 12 1.8ZM19.5 2.5Q19.9 4.1 21.5 4.5Q19.9 4.9 19.5 6.5Q19.1 4.9 17.5 4.5Q19.1 4.1 19.5 2.5Z"
        fill={fill}
      />
    ) : (
      <Path d={FOUR_POINTS} fill="none" stroke={ring} strokeWidth={1.6} strokeLinejoin="round" />
    ),

  donut: ({ done, fill, ring }) =>
    done ? (
      <>
        <Circle cx={12} cy={12} r={9.2} fill="#E9B384" stroke="#C9895A" strokeWidth={1.6} />
        <Path
          d="M12 4.4C16.4 4.4 19.6 7.5 19.6 11.5C19.6 13.6 18.2 14.4 17.2 13.9C16.2 13.4 15.6 14.6 15.2 15.9C14.8 17.2 13 17.2 12.5 16C12.1 15 10.9 15 10.5 16.2C10.1 17.6 8.2 17.5 7.8 16C7.5 14.8 6.8 14.6 6.1 14.5C5 14.3 4.4 13.2 4.4 11.7C4.4 7.6 7.6 4.4 12 4.4Z"
          fill={fill}
        />
        <Path
          d="M7.4 9.4L8.3 8.3M11.3 6.4L12.7 6.7M16 8.2L16.7 9.4M16.6 12L15.4 12.5M7.5 13.2L8.5 12.6"
          stroke="#FFFFFF"
          strokeWidth={1.2}
          strokeLinecap="round"
        />
        <Circle cx={12} cy={12} r={2.6} fill="#FFFFFF" />
      </>
    ) : (
      <>
        <Circle cx={12} cy={12} r={9.2} fill="none" stroke={ring} strokeWidth={1.6} />
        <Circle cx={12} cy={12} r={2.6} fill="none" stroke={ring} strokeWidth={1.2} />
      </>
    ),
} satisfies Readonly<Record<string, Draw>>;
