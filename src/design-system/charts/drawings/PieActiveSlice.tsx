import { type PieSectorShapeProps, Sector, Text } from "recharts";
import { formatPercent } from "../../../core/values/formatPercent.ts";
import { tokenVar } from "../../tokens/tokenVar.ts";
import { placePieCallOut } from "./placePieCallOut.ts";

export type PieActiveSliceProps = {
  slice: PieSectorShapeProps;
  title: string;
  /** The value as it is shown. */
  value: string;
  /** Of the chart, in px. */
  width: number;
  /** On either side of the ring, in px. */
  textRoom: number;
};

const LABEL = {
  fill: tokenVar("color.text.default"),
  fontFamily: tokenVar("font.family.body"),
  fontSize: tokenVar("font.size.body.small"),
  fontWeight: tokenVar("font.weight.regular"),
};
const SUBTITLE = { ...LABEL, fill: tokenVar("color.text.subtle") };

export function PieActiveSlice({ slice, title, value, width, textRoom }: PieActiveSliceProps) {
  const { cx, cy, innerRadius, outerRadius, startAngle, endAngle, fill, midAngle, percent = 0 } = slice;
  const { ring, line, end, text } = placePieCallOut({ width, textRoom, cx, cy, outerRadius, midAngle });
  const sector = { cx, cy, startAngle, endAngle, fill };
  return (
    <g>
      <Text
        x={cx}
        y={cy}
        width={innerRadius * 1.6}
        maxLines={3}
        textAnchor="middle"
        verticalAnchor="middle"
        style={LABEL}
      >
        {title}
      </Text>
      <Sector {...sector} innerRadius={innerRadius} outerRadius={outerRadius} />
      <Sector {...sector} {...ring} />
      <polyline points={line.map(({ x, y }) => `${x},${y}`).join(" ")} stroke={fill} fill="none" />
      <circle cx={end.x} cy={end.y} r={2} fill={fill} />
      <text {...text} style={LABEL}>
        {value}
      </text>
      <text {...text} dy={18} style={SUBTITLE}>
        {formatPercent({ num: percent * 100 })}
      </text>
    </g>
  );
}
