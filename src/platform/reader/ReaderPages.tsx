import { StyleSheet, View } from 'react-native';
import ReaderPage from './ReaderPage';
import { usePageWork } from './readInPage';

/** Renders the invisible web pages in which a phone reads PDF files and photos of paper. */
export function ReaderPages() {
  const works = usePageWork();
  return works.map(({ id, ...work }) => (
    <View
      key={id}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      pointerEvents="none"
      style={styles.unseen}
    >
      <ReaderPage
        {...work}
        dom={{
          // The page ran out of memory, and would again, so don't restart it.
          onRenderProcessGone: () => void work.onFailure('The reader was ended by the phone.'),
        }}
      />
    </View>
  ));
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
