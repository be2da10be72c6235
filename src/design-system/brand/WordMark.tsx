// The product's name in its own lettering: round strokes from 28 to 64, tall letters from 8.
const FIRST_LETTER = "M26 28a18 18 0 1 1 0 36a18 18 0 0 1 0-36z";
/**
 * Each piece begins with an absolute move, so the pieces can be joined without a separator and put
 * after the first letter.
 */
const OTHER_LETTERS = [
  "M65 64V28M65 44a16 16 0 0 1 16-16",
  "M95 28l13.2 33a3 3 0 0 0 5.6 0L127 28",
  "M141.7 51L176.3 41A18 18 0 1 0 172.2 58.2",
  "M194 8v46a10 10 0 0 0 10 10",
  "M219 8v46a10 10 0 0 0 10 10",
  "M275 46a18 18 0 1 1-36 0a18 18 0 0 1 36 0zM275 28v26a10 10 0 0 0 10 10",
].join("");

export type WordMarkProps = { firstLetterOnly?: boolean; className?: string };

/**
 * The short form narrows the view to 52: the first circle spans 8 to 44, and half the stroke adds
 * 4.25 on each side. The label is the full name in both forms.
 */
export function WordMark({ firstLetterOnly = false, className }: WordMarkProps) {
  return (
    <svg
      className={className}
      role="img"
      aria-label="Orvella"
      viewBox={firstLetterOnly ? "0 0 52 72" : "0 0 293 72"}
      fill="none"
      stroke="var(--color-brand-green)"
      strokeWidth="8.5"
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <path d={firstLetterOnly ? FIRST_LETTER : FIRST_LETTER + OTHER_LETTERS} />
    </svg>
  );
}
