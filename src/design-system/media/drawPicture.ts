/** Stands for a photo in the gallery and in tests. */
export function drawPicture(title: string, hue: number, [width, height] = [600, 600]): string {
  // The gradient runs from corner to corner and ends 40 degrees further round the colour wheel:
  // hue 20 goes to 60.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
    <linearGradient id="a" x2="1" y2="1">
      <stop stop-color="hsl(${hue} 45% 75%)"/><stop offset="1" stop-color="hsl(${hue + 40} 40% 45%)"/>
    </linearGradient>
    <rect width="100%" height="100%" fill="url(#a)"/>
    <text x="50%" y="50%" text-anchor="middle" font-family="sans-serif" font-size="40" fill="white">${title}</text>
  </svg>`;
  // Without the encoding, the # in url(#a) would start the fragment of the address and cut the
  // picture off there.
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}
