import { Children, createContext, isValidElement, type ReactElement, type ReactNode } from 'react';
import { Text, View, type ViewStyle } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { RovingGroup } from '../roving/RovingGroup';

type SectionProps = {
  title?: string;
  titleColor?: string;
  /** Names a group of choices that has no title. */
  label?: string;
  /** A note under the group. */
  footer?: string;
  /** Every element becomes a cell. */
  children?: ReactNode;
};

const OUTER = 22;
const INNER = 6;

type Corners = Pick<
  ViewStyle,
  | 'borderTopLeftRadius'
  | 'borderTopRightRadius'
  | 'borderBottomLeftRadius'
  | 'borderBottomRightRadius'
>;

/** The corner radii of the surrounding cell, for content that draws a frame of its own. */
export const CellCorners = createContext<Corners | null>(null);

type Cell = ReactElement<{ checked?: boolean; several?: boolean }>;

/** A group of rows with rounded outer corners. */
export function Section({ title, titleColor, label = title, footer, children }: SectionProps) {
  const styles = themed(useTheme());
  const cells = Children.toArray(children).filter(isValidElement<Cell['props']>);
  const draw = (cell: Cell) => {
    const corners = cornersOf(cell === cells[0], cell === cells.at(-1));
    return (
      <CellCorners key={cell.key} value={corners}>
        <View style={[styles.cell, corners]}>{cell}</View>
      </CellCorners>
    );
  };

  return (
    <View style={styles.section}>
      {title && <SectionTitle text={title} color={titleColor} />}
      <View style={styles.cells}>
        {inRuns(cells).flatMap((run) => {
          const [first] = run;
          if (!isChoice(first)) return run.map(draw);
          return (
            <RovingGroup
              key={first.key}
              role={first.props.several ? 'group' : 'radiogroup'}
              aria-label={label}
              style={styles.cells}
            >
              {run.map(draw)}
            </RovingGroup>
          );
        })}
      </View>
      {footer && <SectionFooter text={footer} />}
    </View>
  );
}

const isChoice = (cell: Cell) => cell.props.checked !== undefined;

/** Cells that follow each other and are all choices, or all something else. */
function inRuns(cells: readonly Cell[]): [Cell, ...Cell[]][] {
  const runs: [Cell, ...Cell[]][] = [];
  for (const cell of cells) {
    const run = runs.at(-1);
    if (run && isChoice(run[0]) === isChoice(cell)) run.push(cell);
    else runs.push([cell]);
  }
  return runs;
}

/** The title alone, for a group that doesn't consist of rows. */
export function SectionTitle({ text, color }: { text: string; color?: string }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  return (
    <Text
      role="heading"
      aria-level={2}
      style={[styles.title, font('500', 13, 18), color ? { color } : null]}
    >
      {text}
    </Text>
  );
}

export function SectionFooter({ text }: { text: string }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  return <Text style={[styles.footer, font('400', 13, 18)]}>{text}</Text>;
}

function cornersOf(first: boolean, last: boolean): Corners {
  const top = first ? OUTER : INNER;
  const bottom = last ? OUTER : INNER;
  return {
    borderTopLeftRadius: top,
    borderTopRightRadius: top,
    borderBottomLeftRadius: bottom,
    borderBottomRightRadius: bottom,
  };
}

const themed = makeStyles(({ colors }) => ({
  section: { marginTop: 24 },
  title: {
    marginBottom: 7,
    paddingHorizontal: 20,
    letterSpacing: -0.08,
    color: colors.accentText,
  },
  cells: { gap: 2 },
  cell: { backgroundColor: colors.cell, overflow: 'hidden' },
  footer: { marginTop: 7, paddingHorizontal: 20, letterSpacing: -0.08, color: colors.secondary },
}));
