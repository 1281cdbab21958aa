import { router } from 'expo-router';
import type { ImportDoc } from '@/import/importDoc';
import { buildProposal } from '@/import/proposals/buildProposal';
import { applyModelGroups, MODEL_MIN_LINES } from '@/import/proposals/modelGroups';
import type { ImportKind, ImportProposal } from '@/import/proposals/proposal';
import { groupLinesOnDevice } from '@/platform/reader';
import { useImport } from './useImport';

/** Opens a screen where the user checks what the document becomes. */
export function review(doc: ImportDoc, kind?: ImportKind, shareId: string | null = null): void {
  takeUp(doc, kind, shareId);
  router.push('/import-review');
}

/** The same, in place of the current screen. */
export function reviewInstead(doc: ImportDoc): void {
  takeUp(doc);
  router.replace('/import-review');
}

function takeUp(doc: ImportDoc, kind?: ImportKind, shareId: string | null = null): void {
  useImport.setState({ doc, proposal: null, shareId });
  propose(doc, kind);
}

/** Builds a page from the document, of the given kind or the detected one. Keeps what the user has already edited. */
export function propose(
  doc: ImportDoc,
  kind?: ImportKind,
  fields: Partial<ImportProposal> = {},
): void {
  const proposal = { ...buildProposal(doc, kind), ...fields };
  useImport.setState({ proposal });
  void groupLeftover(proposal);
}

/**
 * Groups the loose lines if the phone has a language model. Does nothing if the user has changed the proposal in the
 * meantime.
 */
async function groupLeftover(proposal: ImportProposal): Promise<void> {
  if (proposal.leftover.length < MODEL_MIN_LINES) return;
  const groups = await groupLinesOnDevice(proposal.leftover);
  if (!groups || useImport.getState().proposal !== proposal) return;
  useImport.setState({ proposal: applyModelGroups(proposal, groups) });
}
