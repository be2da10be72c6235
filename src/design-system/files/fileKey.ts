const keys = new WeakMap<File, number>();
let lastKey = 0;

/** Tells picked files apart, which may bear the same name: phones call every photo "image.jpg". */
export function fileKey(file: File): number {
  const key = keys.get(file) ?? ++lastKey;
  keys.set(file, key);
  return key;
}
