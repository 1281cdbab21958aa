import 'expo-sqlite'; // Its worker starts at once. With it comes what loads another file.
import { nameTab } from './nameTab';
import { openNotes } from './openNotes';

nameTab();

// All that the screens are made of is a file of its own, four times as large as what opens the notes.
// The database starts, which takes the browser longest, while that file comes.
void import('expo-router/entry');
void openNotes();
