import { newId } from '../newId';
import type { ListKind, NoteTemplate, Segment, Starter } from '../records';
import { makeListSegment, makeRow, makeRowSegment, makeTextSegment } from './makeBlock';
import { reuseSegment } from './reuse';

/** What a note can be started from, apart from the user's own starters. */
export function builtInStarters(): readonly Starter[] {
  const list = (kind: ListKind = 'checklist') => makeListSegment(kind);
  const starter = (id: string, name: string, ...segments: Segment[]): Starter => ({
    id,
    name,
    title: name,
    segments,
  });
  const packed = ['Clothes', 'Toiletries', 'Tech'].flatMap((part) => [
    makeTextSegment(part),
    list(),
  ]);
  const hours = ['9:00 AM', '12:00 PM', '3:00 PM'];
  const exercises = ['Push ups', 'Squats'];
  return [
    starter('shopping', 'Shopping list', list()),
    starter('packing', 'Packing list', ...packed),
    starter(
      'meeting',
      'Meeting notes',
      makeTextSegment('Who:'),
      makeTextSegment('Notes'),
      list('bullets'),
      makeTextSegment('Actions'),
      list(),
    ),
    starter('todo', 'To-do', list()),
    starter('dayplan', 'Day plan', {
      id: newId(),
      type: 'timeline',
      items: hours.map((label) => ({ ...makeRow('timeline'), label })),
    }),
    starter('expenses', 'Expenses', makeRowSegment('sum')),
    starter('workout', 'Workout', {
      id: newId(),
      type: 'tally',
      items: exercises.map((name) => makeRow('tally', name)),
    }),
  ];
}

/** A starter with what the note holds, fresh: unticked, with no times, counts and amounts. */
export function starterFromBlock(block: NoteTemplate, name: string = block.title): Starter {
  return {
    id: newId(),
    name: name.trim() || 'My starter',
    title: block.title,
    segments: block.segments.map((segment) => reuseSegment(segment, 'preset')),
  };
}

/** The content a starter brings, ready to be put into a note. */
export function startNote({ title, segments }: Starter): NoteTemplate {
  return { title, segments: segments.map((segment) => reuseSegment(segment, 'duplicate')) };
}
