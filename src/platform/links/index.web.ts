import type { LaunchLink, OnLink, OpenLink } from './types';

// Pages open beside the application, which would lose its place otherwise; a mail or phone address
// is handed to the system without a tab of its own.
export const openLink: OpenLink = async (url) => {
  const page = /^https?:/i.test(url);
  const opened = window.open(url, page ? '_blank' : '_self', page ? 'noopener' : undefined);
  if (!opened && !page) throw new Error('Nothing on this computer opens this link.');
};

export const launchLink: LaunchLink = async () => window.location.href;

// Every link to a page loads the application anew.
export const onLink: OnLink = () => () => {};
