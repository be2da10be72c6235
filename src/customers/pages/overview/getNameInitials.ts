/** Of two words their first letters, of one its first two. */
export function getNameInitials(name: string): string {
  const [first = [], second = []] = name
    .trim()
    .split(/ +/)
    .map((word) => [...word]);
  const letters = second.length > 0 ? [...first.slice(0, 1), ...second.slice(0, 1)] : first.slice(0, 2);
  return letters.join("").toUpperCase();
}
