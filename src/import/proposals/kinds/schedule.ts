import { splitTimeLabel } from '@/model/time/timeLabels';
import { isShot } from '../lineShapes';
import { type ProposalPart, textsOf } from '../parts';
import type { ProposalSection } from '../proposal';
import { type TimedLine, timedRows } from '../tables';
import { type KindBuilder, listSection, timedLine, timelineOf } from './kindBuilder';

const DAY_RE = /^day \d/i;

/** A timeline for each part, and a list of its shots. */
export const schedule: KindBuilder = {
  // "Day 1" names the first day and not the whole shoot.
  needsHeading: ({ heading = '' }) => DAY_RE.test(heading),
  build: (parts) => {
    const sections: ProposalSection[] = [];
    const rest: ProposalPart[] = [];
    for (const { heading, lines, tables } of parts) {
      const under = heading === undefined ? {} : { heading };
      const shots = textsOf(lines).filter(isShot);
      const timed: TimedLine[] = [];
      const left = lines.filter(({ text }) => {
        const split = isShot(text) ? null : splitTimeLabel(text);
        if (split) timed.push(timedLine(split, text));
        return !isShot(text) && !split;
      });
      for (const table of tables) {
        const rows = timedRows(table);
        if (rows) for (const row of rows) timed.push(row);
        else rest.push({ ...under, lines: [], tables: [table] });
      }
      if (timed.length > 0) sections.push(timelineOf(heading ?? 'Schedule', timed));
      if (shots.length > 0) {
        const title = timed.length === 0 && heading ? heading : 'Shot list';
        sections.push(listSection(title, 'checklist', shots));
      }
      const isHeadingUsed = timed.length + shots.length > 0;
      const isEmpty = lines.length + tables.length === 0;
      if (left.length > 0 || isEmpty)
        rest.push({ ...(!isHeadingUsed && under), lines: left, tables: [] });
    }
    return { sections, rest };
  },
};
