// Serves whoever starts it as soon as it runs.
import 'pdfjs-dist/build/pdf.worker.min.mjs';
