import type { PlacedPicture } from './composeSheet';

interface Size {
  width: number;
  height: number;
}

/** Returns the list of a sheet's sprite frames, in the format of the engine. */
export function writePlist(image: string, { width, height }: Size, pictures: readonly PlacedPicture[]): string {
  const frames = pictures.map((picture) => {
    const { x, y, left, top, fullWidth, fullHeight } = picture;
    // From the middle of the whole picture to the middle of its visible part. Positive is up.
    const offsetX = left + picture.width / 2 - fullWidth / 2;
    const offsetY = fullHeight / 2 - top - picture.height / 2;
    return (
      `<key>${picture.frame}</key><dict>` +
      `<key>frame</key><string>{{${x},${y}},{${picture.width},${picture.height}}}</string>` +
      `<key>offset</key><string>{${offsetX},${offsetY}}</string>` +
      `<key>sourceSize</key><string>{${fullWidth},${fullHeight}}</string></dict>`
    );
  });
  return (
    `<?xml version="1.0" encoding="UTF-8"?><plist version="1.0"><dict><key>frames</key><dict>${frames.join('\n')}</dict>` +
    `<key>metadata</key><dict><key>format</key><integer>2</integer><key>size</key><string>{${width},${height}}</string>` +
    `<key>textureFileName</key><string>${image}</string></dict></dict></plist>`
  );
}

/** Returns the list of the pictures that skeletal animations use, in their own format. */
export function writeAtlas(image: string, { width, height }: Size, pictures: readonly PlacedPicture[]): string {
  const regions = pictures
    .filter(({ part }) => part)
    .map(({ frame, x, y, left, top, fullWidth, fullHeight, ...size }) => {
      const below = fullHeight - top - size.height;
      return [
        frame,
        '  rotate: false',
        `  xy: ${x}, ${y}`,
        `  size: ${size.width}, ${size.height}`,
        `  orig: ${fullWidth}, ${fullHeight}`,
        `  offset: ${left}, ${below}`,
        '  index: -1\n',
      ].join('\n');
    });
  const head = [image, `size: ${width},${height}`, 'format: RGBA8888', 'filter: Linear,Linear', 'repeat: none\n'];
  return `\n${head.join('\n')}${regions.join('')}`;
}
