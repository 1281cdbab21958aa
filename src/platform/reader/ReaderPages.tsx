import { StyleSheet, View } from 'react-native';
import ReaderPage from './ReaderPage';
import { usePageWork } from './readInPage';

/** Keeps the hidden pages in which this phone reads PDF files and photographed paper. */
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
          // Started anew, it would run out of memory once more.
          onRenderProcessGone: () => void work.onFailure('The reader was ended by the phone.'),
        }}
      />
    </View>
  ));
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
