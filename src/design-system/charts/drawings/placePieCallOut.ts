interface ActiveSlice {
  /** Of the chart, in px. */
  width: number;
  cx?: number | undefined;
  cy?: number | undefined;
  outerRadius?: number | undefined;
  /** In degrees, from the right and against the clock. */
  midAngle?: number | undefined;
}

/** The ring around the active slice and the line from there to its figures; both shrink with the chart. */
export function placePieCallOut({ width, cx = 0, cy = 0, outerRadius = 0, midAngle = 0 }: ActiveSlice) {
  const scale = Math.min(Math.max(width / 300, 0.4), 1);
  const angle = (-midAngle * Math.PI) / 180;
  const [right, down] = [Math.cos(angle), Math.sin(angle)];
  const side = right >= 0 ? 1 : -1;
  const ringGap = 8 * scale;
  const at = (distance: number) => ({
    x: cx + (outerRadius + distance) * right,
    y: cy + (outerRadius + distance) * down,
  });
  const elbow = at(20 * scale);
  const endX = Math.min(Math.max(elbow.x + side * 15 * scale, 50), width - 50);
  return {
    ring: { innerRadius: outerRadius + 0.6 * ringGap, outerRadius: outerRadius + ringGap },
    line: [at(ringGap), elbow, { x: endX, y: elbow.y }],
    end: { x: endX, y: elbow.y },
    text: { x: endX + side * 8 * scale, y: elbow.y, textAnchor: side > 0 ? "start" : "end" },
  } as const;
}
