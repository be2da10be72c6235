/** Orders versions such as "1.9" and "1.10": -1 when the first is older, 1 when it is newer, else 0. */
export function compareVersions(a: string, b: string): -1 | 0 | 1 {
  const first = readParts(a);
  const second = readParts(b);
  for (let index = 0; index < Math.max(first.length, second.length); index += 1) {
    const difference = (first[index] ?? 0) - (second[index] ?? 0);
    if (difference !== 0) return difference < 0 ? -1 : 1;
  }
  return 0;
}

const readParts = (version: string) => version.split(".").map((part) => Number(part) || 0);
