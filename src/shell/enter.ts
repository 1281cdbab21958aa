import { openNotes } from './openNotes';

// The database opens beside everything that the first screen is made of.
void openNotes();
require('expo-router/entry');
