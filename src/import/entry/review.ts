import { router } from 'expo-router';
import type { ImportDoc } from '@/import/importDoc';
import { buildProposal } from '@/import/proposals/buildProposal';
import { applyModelGroups, MODEL_MIN_LINES } from '@/import/proposals/modelGroups';
import type { ImportKind, ImportProposal } from '@/import/proposals/proposal';
import { groupLinesOnDevice } from '@/platform/reader';
import { useImport } from './useImport';

/** Shows what a document would become, before anything is made of it. */
export function review(doc: ImportDoc, kind?: ImportKind, shareId: string | null = null): void {
  takeUp(doc, kind, shareId);
  router.push('/import-review');
}

/** Shows the review in place of the current screen, which has done its work. */
export function reviewInstead(doc: ImportDoc): void {
  takeUp(doc);
  router.replace('/import-review');
}

function takeUp(doc: ImportDoc, kind?: ImportKind, shareId: string | null = null): void {
  useImport.setState({ doc, proposal: null, shareId });
  propose(doc, kind);
}

/** Makes a page of the document, of the kind it seems to be or of another, and keeps what the user wrote. */
export function propose(
  doc: ImportDoc,
  kind?: ImportKind,
  fields: Partial<ImportProposal> = {},
): void {
  const proposal = { ...buildProposal(doc, kind), ...fields };
  useImport.setState({ proposal });
  void groupLeftover(proposal);
}

/** Sorts the loose lines where the phone can. What the user changed meanwhile stays as it is. */
async function groupLeftover(proposal: ImportProposal): Promise<void> {
  if (proposal.leftover.length < MODEL_MIN_LINES) return;
  const groups = await groupLinesOnDevice(proposal.leftover);
  if (!groups || useImport.getState().proposal !== proposal) return;
  useImport.setState({ proposal: applyModelGroups(proposal, groups) });
}
