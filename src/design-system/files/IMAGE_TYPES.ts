/** Pictures that every browser shows. Others, such as an iPhone's HEIC, would be stored and never seen. */
export const IMAGE_TYPES = [
  "image/jpeg",
  "image/png",
  "image/gif",
  "image/bmp",
  "image/webp",
  "image/avif",
  "image/svg+xml",
];
