const nameOf = ({ $ }) => $['android:name'];

/** The entries of a manifest with this one among them, in the place of any other of its name. */
module.exports = (entries = [], entry) => [
  ...entries.filter((other) => nameOf(other) !== nameOf(entry)),
  entry,
];
