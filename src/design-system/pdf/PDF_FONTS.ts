// The faces of every PDF, served under /fonts/. A character is taken from the first family that has it.

const WEIGHTS = { Regular: 400, SemiBold: 600, ExtraBold: 800 };

export const PDF_FONTS = [
  ...describeFamily("NotoSansSC", "noto-sans-sc"),
  // For the currency signs and the letters that the first family lacks.
  ...describeFamily("NotoSans", "noto-sans"),
  ...describeFamily("NotoSansThai", "noto-sans-thai"),
  // Outlines: the renderer cannot draw coloured glyphs.
  {
    family: "NotoColorEmoji",
    weight: WEIGHTS.Regular,
    file: "NotoColorEmoji.ttf",
    source: "@expo-google-fonts/noto-emoji/400Regular/NotoEmoji_400Regular.ttf",
  },
];

export const PDF_FONT_FAMILIES = [...new Set(PDF_FONTS.map(({ family }) => family))];

function describeFamily(family: string, packageName: string) {
  return Object.entries(WEIGHTS).map(([face, weight]) => ({
    family,
    weight,
    file: `${family}-${face}.ttf`,
    source: `@expo-google-fonts/${packageName}/${weight}${face}/${family}_${weight}${face}.ttf`,
  }));
}
