/** Of amounts at the size of the labels, in px. */
const LETTER = 7.4;
const TEXT_GAP = 8;
const LINE_HEIGHT = 18;

/** The ring, and the room beside it for the longest figures that a slice may show; all in px. */
export function fitPie(width: number, height: number, figures: readonly string[]) {
  const longest = Math.max(...figures.map((text) => text.length));
  const textRoom = Math.max(longest * LETTER + TEXT_GAP, 50);
  const radius = Math.min(width * 0.3, height * 0.3, width / 2 - textRoom - 12, height / 2 - 50);
  return { textRoom, outerRadius: Math.min(Math.max(radius, 40), 80) };
}

interface ActiveSlice {
  /** Of the chart, in px. */
  width: number;
  textRoom: number;
  cx?: number | undefined;
  cy?: number | undefined;
  outerRadius?: number | undefined;
  /** In degrees, from the right and against the clock. */
  midAngle?: number | undefined;
}

/** The ring around the active slice and the line from there to its figures; both shrink with the chart. */
export function placePieCallOut(slice: ActiveSlice) {
  const { width, textRoom, cx = 0, cy = 0, outerRadius = 0, midAngle = 0 } = slice;
  const scale = Math.min(Math.max(width / 300, 0.4), 1);
  const angle = (-midAngle * Math.PI) / 180;
  const [right, down] = [Math.cos(angle), Math.sin(angle)];
  const side = right >= 0 ? 1 : -1;
  const ringGap = 8 * scale;
  const at = (distance: number) => ({
    x: cx + (outerRadius + distance) * right,
    y: cy + (outerRadius + distance) * down,
  });
  const keepTextRoom = (x: number) => Math.min(Math.max(x, textRoom), width - textRoom);
  const { x, y } = at(20 * scale);
  const elbow = { x: keepTextRoom(x), y };
  const end = { x: keepTextRoom(x + side * 15 * scale), y };
  return {
    ring: { innerRadius: outerRadius + 0.6 * ringGap, outerRadius: outerRadius + ringGap },
    line: [at(ringGap), elbow, end],
    end,
    text: {
      x: end.x + side * TEXT_GAP * scale,
      // Above the ring, a second line below the first would lie on it.
      y: down < -0.01 ? y - LINE_HEIGHT : y,
      textAnchor: side > 0 ? "start" : "end",
    },
  } as const;
}
