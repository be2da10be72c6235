// A tile's ground and its text. Worked out here once a colour: in the style sheet it took half of a week's styling.
import { measureLuminance } from "../../../design-system/avatars/getContrastTextColor.ts";
import { PALETTE_HEX } from "../../../design-system/tokens/PALETTE.ts";

export interface TileColors {
  backgroundColor: string;
  color: string;
  /** Only around a ground that could pass for the page, light or dark. */
  border?: string;
}

interface TileGround {
  color?: string | undefined;
  /** Of the page behind a tile that has begun. Only the ground fades into it: the text stays readable. */
  fadeInto?: string | undefined;
  isGreyed?: boolean;
}

/** What is left of a colour that has faded, and of one that is greyed. */
const FADED = 0.6;
const GREYED = 0.4;

/** The luminances above which black is easier to read than white, and the kit's softer black will do. */
const MIDDLE = 0.179;
const LIGHT = 0.39;

const known = new Map<string, TileColors>();

export function findTileColors(ground: TileGround): TileColors {
  const name = `${ground.color} ${ground.fadeInto} ${ground.isGreyed}`;
  const colors = known.get(name) ?? mixColors(ground);
  known.set(name, colors);
  return colors;
}

function mixColors({ color, fadeInto, isGreyed }: TileGround): TileColors {
  let channels = readChannels(color);
  const [red = 0, green = 0, blue = 0] = channels;
  const grey = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  if (isGreyed) channels = mix(channels, [grey, grey, grey], GREYED);
  if (fadeInto) channels = mix(channels, readChannels(fadeInto), FADED);
  const digits = channels.map((channel) => Math.round(channel).toString(16).padStart(2, "0")).join("");
  const luminance = measureLuminance(digits);
  const dark = luminance > LIGHT ? PALETTE_HEX.BLACK : "#000000";
  const isFaint = Math.min(...channels) > 225 || Math.max(...channels) < 100;
  return {
    backgroundColor: `#${digits}`,
    color: luminance > MIDDLE ? dark : PALETTE_HEX.WHITE,
    ...(isFaint && { border: `1px solid ${PALETTE_HEX.GRAY}80` }),
  };
}

const mix = (one: number[], other: number[], share: number) =>
  one.map((channel, place) => channel * share + (other[place] ?? 0) * (1 - share));

/** What is no colour, or a see-through one, counts as grey: a booking must never look like a free hour. */
function readChannels(color: string = PALETTE_HEX.LIGHT_GRAY): number[] {
  const read = (text: string) => /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(text)?.slice(1);
  const digits = read(color) ?? read(askBrowser(color));
  return digits?.map((channel) => Number.parseInt(channel, 16)) ?? readChannels();
}

/** A canvas writes any solid colour that it is given as "#aabbcc", and ignores what is none. */
function askBrowser(color: string): string {
  const canvas = document.createElement("canvas").getContext("2d");
  if (!canvas) return "";
  canvas.fillStyle = "transparent";
  canvas.fillStyle = color;
  return canvas.fillStyle;
}
