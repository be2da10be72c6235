// The faces of every PDF, served under /fonts/. A character is taken from the first family that has it.

const WEIGHTS = { Regular: 400, SemiBold: 600, ExtraBold: 800 };

/** For Chinese and Japanese. A face is 10 MB, so only a text that needs one names this family. */
export const PDF_LARGE_FAMILY = "NotoSansSC";

/** What every style names. */
export const PDF_FONT_FAMILIES = ["NotoSans", "NotoSansThai", "NotoColorEmoji"];

export const PDF_FONTS = [
  ...describeFamily("NotoSans", "noto-sans"),
  ...describeFamily("NotoSansThai", "noto-sans-thai"),
  // Outlines: the renderer cannot draw coloured glyphs.
  {
    family: "NotoColorEmoji",
    weight: WEIGHTS.Regular,
    file: "NotoColorEmoji.ttf",
    source: "@expo-google-fonts/noto-emoji/400Regular/NotoEmoji_400Regular.ttf",
  },
  ...describeFamily(PDF_LARGE_FAMILY, "noto-sans-sc"),
];

function describeFamily(family: string, packageName: string) {
  return Object.entries(WEIGHTS).map(([face, weight]) => ({
    family,
    weight,
    file: `${family}-${face}.ttf`,
    source: `@expo-google-fonts/${packageName}/${weight}${face}/${family}_${weight}${face}.ttf`,
  }));
}
