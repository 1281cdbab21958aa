const nameOf = ({ $ }) => $['android:name'];

/** Adds an entry to a list of a manifest, and removes any other with the same name. */
module.exports = (entries = [], entry) => [
  ...entries.filter((other) => nameOf(other) !== nameOf(entry)),
  entry,
];
