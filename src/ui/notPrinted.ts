/** For hints and figures that are of no use on paper: the browser's print command leaves these views out. */
export const NOT_PRINTED = { dataSet: { notPrinted: '' } };
