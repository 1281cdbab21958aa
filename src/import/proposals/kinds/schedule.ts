import type { TimelineRow } from '@/model/records';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { isShot } from '../lineShapes';
import { type ProposalPart, rowText } from '../parts';
import type { ProposalSection } from '../proposal';
import { tableOrTimeline } from '../tables';
import { type KindBuilder, listSection, timelineRow, timelineSection } from './kindBuilder';

const DAY_RE = /^day \d/i;

/** A timeline for each part, and one list of all shots. */
export const schedule: KindBuilder = {
  // "Day 1" names the first day and not the whole shoot.
  needsHeading: ({ heading = '' }) => DAY_RE.test(heading),
  build: (parts) => {
    const sections: ProposalSection[] = [];
    const rest: ProposalPart[] = [];
    const shots: string[] = [];

    for (const part of parts) {
      const { heading, lines, tables } = part;
      if (lines.length + tables.length === 0) rest.push(part);
      const under = heading === undefined ? {} : { heading };
      const items: TimelineRow[] = [];
      const sources: string[] = [];
      const left = lines.filter(({ text }) => {
        const split = isShot(text) ? null : splitTimeLabel(text);
        if (isShot(text)) shots.push(text);
        if (split) {
          items.push(timelineRow(split.label, split.text));
          sources.push(text);
        }
        return !isShot(text) && !split;
      });
      for (const table of tables) {
        const { segment } = tableOrTimeline(table);
        if (segment.type === 'timeline') {
          for (const row of segment.items) items.push(row);
          for (const row of table) sources.push(rowText(row));
        } else {
          rest.push({ ...under, lines: [], tables: [table] });
        }
      }
      if (items.length > 0) sections.push(timelineSection(heading ?? 'Schedule', items, sources));
      if (left.length > 0) {
        rest.push({ ...(items.length === 0 && under), lines: left, tables: [] });
      }
    }
    if (shots.length > 0) sections.push(listSection('Shot list', 'checklist', shots));
    return { sections, rest };
  },
};
