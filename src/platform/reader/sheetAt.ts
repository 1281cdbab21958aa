/** Enough for small print on a whole sheet of paper. */
const LONGEST_SIDE = 3000;
/** What a browser can unpack without running out of memory. */
const MOST_PIXELS = 100_000_000;

/** The picture at an address as it is seen, no larger than its words need. */
export async function sheetAt(address: string): Promise<OffscreenCanvas> {
  const picture = new Image();
  await new Promise((resolve, reject) => {
    picture.onload = resolve;
    picture.onerror = () => reject(new Error('No picture that this browser knows.'));
    picture.src = address;
  });
  const { naturalWidth: width, naturalHeight: height } = picture;
  if (width * height > MOST_PIXELS) throw new Error('A picture too large to unpack.');

  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  const sheet = new OffscreenCanvas(Math.ceil(width * scale), Math.ceil(height * scale));
  const context = sheet.getContext('2d');
  if (!context) throw new Error('No canvas to draw on.');
  // Letters on nothing would stand on black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, sheet.width, sheet.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, sheet.width, sheet.height);
  return sheet;
}
