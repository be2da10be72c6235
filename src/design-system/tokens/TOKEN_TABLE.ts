// Every style value of the kit. A pair holds the light and the dark value, a single value serves both themes,
// and EMPTY is a name that gives no value.
import { PALETTE_HEX } from "./PALETTE.ts";
import { RADIUS_PX } from "./RADIUS.ts";
import { SPACING_PX } from "./SPACING.ts";

/**
 * In a pair the position decides: themeOf in THEME_TOKENS.ts reads index 0 for the light and index
 * 1 for the dark theme, so swapped halves still compile.
 */
export type TokenValue = string | number | readonly [light: string, dark: string];
/**
 * Groups nest to any depth. A group is told from a pair at run time by not being an array, so an
 * array here must be a pair.
 */
export type TokenTable = { readonly [key: string]: TokenValue | TokenTable };

/**
 * brandPrimary2 is the brand colour of text and border in both themes; its neighbours mark states,
 * as in the pair [brandPrimary1, brandPrimary3] of a lighter brand button.
 */
const { brandPrimary1, brandPrimary2, brandPrimary3 } = PALETTE_HEX;
/**
 * BLACK and the greys are not pure tones: through the tokens built from them, the tests expect
 * #403D38 for BLACK, #6B6963 for DARK_GRAY, #8B8984 for GRAY and #D1D0CC for LIGHT_GRAY.
 */
const { BLACK, DARKER_GRAY, DARK_GRAY, GRAY, LIGHT_GRAY, OFF_WHITE, WHITE } = PALETTE_HEX;
const { RED, LIGHT_RED, DARK_RED, GREEN, LIGHT_GREEN, DARK_GREEN } = PALETTE_HEX;
const { BLUE, LIGHT_BLUE, YELLOW, LIGHT_YELLOW, DARK_YELLOW } = PALETTE_HEX;
const { PINK, LIGHT_PINK, MEDIUM_PINK, DARK_PINK } = PALETTE_HEX;
/**
 * The leaf stays in the table, so its path still compiles and both themes declare the name. The
 * tests count 31 such tokens: 18 from the six empty badges, 8 from backgrounds and 5 from solid,
 * text and border colours.
 */
const EMPTY = "";

/**
 * The const assertion keeps this a tuple of two; a plain string array would not fit TokenValue.
 * color.text.default takes it and becomes #403D38 in the light and #FFFFFF in the dark theme.
 */
const INK = [BLACK, WHITE] as const;
const PAPER = [WHITE, BLACK] as const;
/**
 * Borders and faint text use this one pair, so a change here moves the container, list and table
 * borders together with color.text.subtlest.
 */
const FAINT = [LIGHT_GRAY, GRAY] as const;
/**
 * One step off PAPER in each theme: the default background goes from WHITE to OFF_WHITE when
 * hovered, and in the dark theme from BLACK to DARKER_GRAY.
 */
const TINT = [OFF_WHITE, DARKER_GRAY] as const;

/**
 * Built once and shared by six button roles, from default to disabled, so one edit changes all
 * six. The call runs while the module loads, above the declaration of states; this works because
 * function declarations are hoisted, and a const arrow function in its place would throw.
 */
const PLAIN_BUTTON_TEXT = states(GRAY, GRAY, GRAY, INK, [LIGHT_GRAY, DARK_GRAY]);
/**
 * The fill for the same six roles. A resting button is OFF_WHITE in the light and GRAY in the dark
 * theme, but hovered, pressed and inverted are single values and so look alike in both.
 */
const PLAIN_BUTTON = states([OFF_WHITE, GRAY], LIGHT_GRAY, BLACK, OFF_WHITE, [WHITE, DARK_GRAY]);
/**
 * Resting, hovered and pressed are the same LIGHT_GRAY, so a subtle or subtlest background keeps
 * its colour under the pointer; only lighter differs between the themes.
 */
const SUBTLE_SURFACE = states(LIGHT_GRAY, LIGHT_GRAY, LIGHT_GRAY, WHITE, [OFF_WHITE, DARK_GRAY]);
/**
 * Roles without badge colours of their own share this; each use still yields three names, for
 * text, background and border.
 */
const EMPTY_BADGE = badge(EMPTY, EMPTY, EMPTY);
const FONT_STACK = "'Inter', 'Helvetica Neue', Roboto, Arial, sans-serif";

/**
 * Each key path becomes a custom property through THEME_TOKENS.ts and tokenCss.ts:
 * font.lineHeight.body.small is --font-lineHeight-body-small. Renaming or moving a key therefore
 * renames a variable, and style sheets that use the old name must follow. The const assertion
 * keeps the exact keys from which TokenPath is spelled, and satisfies checks the shape without
 * widening them to string. Whole-number keys, such as those of space, come first and in rising
 * order when the object is walked, wherever they are written.
 */
export const TOKEN_TABLE = {
  font: {
    size: {
      code: "14px",
      body: { small: "12px", medium: "14px", large: "16px" },
      heading: { 0: "44px", 1: "36px", 2: "30px", 3: "24px", 4: "20px", 5: "16px" },
    },
    lineHeight: {
      body: { small: ["16px", "15px"], medium: "19px", large: "21px" },
      heading: { 0: "48px", 1: "44px", 2: "30px", 3: "28px", 4: "24px", 5: "21px" },
    },
    weight: { thin: 300, regular: 400, medium: 500, semibold: 600, bold: 700 },
    family: {
      heading: FONT_STACK,
      body: FONT_STACK,
      brand: { heading: FONT_STACK, body: FONT_STACK },
      code: "Monaco, Menlo, Consolas, 'Courier Prime', Courier, 'Courier New', monospace",
    },
  },
  color: {
    solid: {
      brand: brandPrimary2,
      neutral: [BLACK, GRAY],
      disabled: GRAY,
      success: [GREEN, DARK_GREEN],
      warning: [YELLOW, DARK_YELLOW],
      danger: [RED, DARK_RED],
      discovery: EMPTY,
      information: brandPrimary1,
      special: [PINK, DARK_PINK],
      subtle: FAINT,
      subtlest: [OFF_WHITE, LIGHT_GRAY],
      info: BLUE,
      black: BLACK,
      white: WHITE,
      orange: PALETTE_HEX.ORANGE,
      lightOrange: PALETTE_HEX.LIGHT_ORANGE,
      mediumOrange: PALETTE_HEX.MEDIUM_ORANGE,
      darkOrange: PALETTE_HEX.DARK_ORANGE,
      purple: PALETTE_HEX.PURPLE,
      lightPurple: PALETTE_HEX.LIGHT_PURPLE,
      mediumPurple: PALETTE_HEX.MEDIUM_PURPLE,
      darkPurple: PALETTE_HEX.DARK_PURPLE,
      cyan: PALETTE_HEX.CYAN,
      lightCyan: PALETTE_HEX.LIGHT_CYAN,
      mediumCyan: PALETTE_HEX.MEDIUM_CYAN,
      darkCyan: PALETTE_HEX.DARK_CYAN,
      magenta: PALETTE_HEX.MAGENTA,
      lightMagenta: PALETTE_HEX.LIGHT_MAGENTA,
      mediumMagenta: PALETTE_HEX.MEDIUM_MAGENTA,
      darkMagenta: PALETTE_HEX.DARK_MAGENTA,
      teal: PALETTE_HEX.TEAL,
      lightTeal: PALETTE_HEX.LIGHT_TEAL,
      mediumTeal: PALETTE_HEX.MEDIUM_TEAL,
      darkTeal: PALETTE_HEX.DARK_TEAL,
    },
    brand: {
      purple: PALETTE_HEX.brandPurple,
      green: PALETTE_HEX.brandGreen,
      primary: PALETTE_HEX.brandPrimary2,
      secondary: PALETTE_HEX.brandSecondary2,
      tertiary: PALETTE_HEX.brandTertiary2,
      primaryTint: PALETTE_HEX.brandPrimary1,
      secondaryTint: PALETTE_HEX.brandSecondary1,
      tertiaryTint: PALETTE_HEX.brandTertiary1,
      greenTint: PALETTE_HEX.brandGreenTint,
    },
    text: {
      default: INK,
      subtle: [GRAY, LIGHT_GRAY],
      subtlest: FAINT,
      brand: brandPrimary2,
      danger: RED,
      warning: YELLOW,
      success: GREEN,
      discovery: EMPTY,
      information: [BLUE, brandPrimary1],
      inverted: PAPER,
      disabled: GRAY,
      neutral: INK,
      special: [PINK, DARK_PINK],
      dark: BLACK,
      light: WHITE,
      // default, hovered, pressed, inverted, lighter
      button: {
        default: PLAIN_BUTTON_TEXT,
        subtle: PLAIN_BUTTON_TEXT,
        subtlest: PLAIN_BUTTON_TEXT,
        discovery: PLAIN_BUTTON_TEXT,
        information: PLAIN_BUTTON_TEXT,
        disabled: PLAIN_BUTTON_TEXT,
        brand: states(brandPrimary2, brandPrimary2, brandPrimary2, WHITE, [brandPrimary1, brandPrimary3]),
        danger: states(RED, RED, RED, WHITE, [LIGHT_GRAY, DARK_RED]),
        warning: states(YELLOW, YELLOW, YELLOW, WHITE, [LIGHT_YELLOW, DARK_YELLOW]),
        success: states(GREEN, GREEN, GREEN, PAPER, [LIGHT_GREEN, DARK_GREEN]),
        inverted: states(PAPER, PAPER, PAPER, INK, [GRAY, LIGHT_GRAY]),
        neutral: states(INK, INK, INK, PAPER, FAINT),
        special: states([PINK, DARK_PINK], [PINK, DARK_PINK], [PINK, DARK_PINK], WHITE, [LIGHT_PINK, PINK]),
        dark: states(BLACK, BLACK, BLACK, WHITE, GRAY),
        light: states(WHITE, WHITE, WHITE, BLACK, LIGHT_GRAY),
      },
    },
    background: {
      // default, hovered, pressed, inverted, lighter
      default: states(PAPER, TINT, EMPTY, PAPER, TINT),
      input: surface(PAPER, TINT, EMPTY, PAPER),
      brand: states(brandPrimary2, [brandPrimary1, GRAY], [brandPrimary3, brandPrimary1], WHITE, [
        brandPrimary1,
        brandPrimary3,
      ]),
      disabled: states([GRAY, DARKER_GRAY], GRAY, [GRAY, WHITE], BLACK, [LIGHT_GRAY, DARK_GRAY]),
      inverted: surface(INK, INK, BLACK, PAPER),
      neutral: states(TINT, FAINT, INK, PAPER, [OFF_WHITE, DARK_GRAY]),
      warning: states(YELLOW, YELLOW, YELLOW, WHITE, [LIGHT_YELLOW, DARK_YELLOW]),
      danger: states(RED, RED, RED, WHITE, [LIGHT_RED, DARK_RED]),
      discovery: surface(EMPTY, EMPTY, EMPTY, WHITE),
      information: states(EMPTY, EMPTY, EMPTY, WHITE, [LIGHT_BLUE, DARK_GRAY]),
      success: states(GREEN, GREEN, GREEN, WHITE, [LIGHT_GREEN, DARK_GREEN]),
      subtle: SUBTLE_SURFACE,
      subtlest: SUBTLE_SURFACE,
      special: states([LIGHT_PINK, DARK_PINK], PINK, DARK_PINK, WHITE, [LIGHT_PINK, PINK]),
      dark: surface(BLACK, BLACK, BLACK, WHITE),
      light: surface(WHITE, WHITE, WHITE, BLACK),
      button: {
        default: PLAIN_BUTTON,
        subtle: PLAIN_BUTTON,
        subtlest: PLAIN_BUTTON,
        discovery: PLAIN_BUTTON,
        information: PLAIN_BUTTON,
        disabled: PLAIN_BUTTON,
        brand: states(brandPrimary2, brandPrimary2, brandPrimary2, WHITE, [brandPrimary1, brandPrimary3]),
        danger: states(RED, [LIGHT_RED, DARK_RED], RED, WHITE, [LIGHT_RED, DARK_RED]),
        success: states(GREEN, [LIGHT_GREEN, DARK_GREEN], GREEN, PAPER, [LIGHT_GREEN, DARK_GREEN]),
        warning: states(YELLOW, LIGHT_YELLOW, YELLOW, WHITE, [LIGHT_YELLOW, DARK_YELLOW]),
        inverted: states(WHITE, INK, INK, PAPER, [GRAY, DARKER_GRAY]),
        neutral: states(INK, INK, INK, PAPER, [OFF_WHITE, GRAY]),
        special: states([PINK, DARK_PINK], [MEDIUM_PINK, PINK], DARK_PINK, WHITE, [LIGHT_PINK, PINK]),
        dark: states(BLACK, BLACK, BLACK, WHITE, GRAY),
        light: states(WHITE, WHITE, WHITE, BLACK, LIGHT_GRAY),
      },
    },
    // text, background, border
    badge: {
      default: EMPTY_BADGE,
      subtle: badge([LIGHT_GRAY, WHITE], TINT, DARKER_GRAY),
      subtlest: EMPTY_BADGE,
      brand: badge([brandPrimary2, WHITE], [brandPrimary1, brandPrimary2], brandPrimary2),
      danger: badge([RED, WHITE], [LIGHT_RED, DARK_RED], [RED, DARK_RED]),
      warning: badge([YELLOW, WHITE], [LIGHT_YELLOW, DARK_YELLOW], [YELLOW, DARK_YELLOW]),
      success: badge([GREEN, WHITE], [LIGHT_GREEN, DARK_GREEN], [GREEN, DARK_GREEN]),
      discovery: EMPTY_BADGE,
      information: badge([BLUE, LIGHT_BLUE], [WHITE, DARKER_GRAY], [BLUE, LIGHT_BLUE]),
      inverted: badge(INK, PAPER, PAPER),
      disabled: EMPTY_BADGE,
      neutral: badge(INK, PAPER, INK),
      special: badge([PINK, WHITE], [LIGHT_PINK, DARK_PINK], [PINK, DARK_PINK]),
      dark: EMPTY_BADGE,
      light: EMPTY_BADGE,
      whatsapp: badge(PALETTE_HEX.WHATSAPP, [WHITE, DARKER_GRAY], PALETTE_HEX.WHATSAPP),
    },
    border: {
      default: GRAY,
      subtle: FAINT,
      subtlest: EMPTY,
      brand: brandPrimary2,
      danger: [RED, DARK_RED],
      warning: [YELLOW, DARK_YELLOW],
      success: [GREEN, DARK_GREEN],
      discovery: EMPTY,
      information: EMPTY,
      inverted: TINT,
      disabled: [GRAY, LIGHT_GRAY],
      neutral: [BLACK, GRAY],
      special: [PINK, DARK_PINK],
      dark: BLACK,
      light: WHITE,
      input: GRAY,
      container: FAINT,
      list: FAINT,
      grid: TINT,
      table: { outline: FAINT, regular: FAINT, hovered: FAINT, pressed: FAINT },
    },
  },
  radius: {
    squareInput: RADIUS_PX.default,
    button: RADIUS_PX.max,
    default: RADIUS_PX.default,
    checkbox: RADIUS_PX.xsmall,
    small: RADIUS_PX.small,
    medium: RADIUS_PX.default,
    large: RADIUS_PX.large,
    xsmall: RADIUS_PX.xsmall,
    xxsmall: RADIUS_PX.xxsmall,
    max: RADIUS_PX.max,
    card: RADIUS_PX.default,
    tile: RADIUS_PX.small,
    innerTile: RADIUS_PX.xsmall,
    badge: RADIUS_PX.max,
  },
  space: {
    0: SPACING_PX.S_0,
    25: SPACING_PX.S_25,
    50: SPACING_PX.S_50,
    75: SPACING_PX.S_75,
    100: SPACING_PX.S_100,
    150: SPACING_PX.S_150,
    200: SPACING_PX.S_200,
    250: SPACING_PX.S_250,
    300: SPACING_PX.S_300,
    350: SPACING_PX.S_350,
    400: SPACING_PX.S_400,
    500: SPACING_PX.S_500,
    600: SPACING_PX.S_600,
    800: SPACING_PX.S_800,
    1000: SPACING_PX.S_1000,
    container: { padding: "16px" },
    tab: { padding: "8px" },
    mobile: {
      bottomPadding: "8px",
      bottomnavHeight: "70px",
      bottomSafeArea: "8px",
      bottomClearance: "94px",
    },
    input: {
      height: { small: "24px", medium: "36px", large: "52px" },
      padding: "6px",
      minHeight: { small: "28px", medium: "54px", large: "36px" },
    },
    button: {
      height: { small: "40px", medium: "52px", large: "70px" },
      gap: { small: "8px", medium: "12px", large: "16px" },
      padding: {
        small: { topBottom: "12px", leftRight: "16px" },
        medium: { topBottom: "16px", leftRight: "24px" },
        large: { topBottom: "12px", leftRight: "24px" },
      },
    },
  },
  shadow: {
    small: "0px 0px 2px 0px rgba(0, 0, 0, 0.05)",
    medium: "0px 0px 4px 0px rgba(0, 0, 0, 0.05)",
    large: "0px 0px 8px 0px rgba(0, 0, 0, 0.05)",
  },
  // Layers of the style sheets; floating surfaces take theirs from OVERLAY_Z_INDEX.
  zIndex: {
    app: { sidebar: 0, sidebarToggle: 5 },
    input: { label: 8 },
    navigation: { headerBar: 9000, bottomNavBar: 10000 },
    floating: { fab: 10000 },
    table: { header: 1000 },
    page: { timeIndicator: 3100, timeIndicatorHeader: 3110 },
    modal: { drawer: 50000, modal: 50000, superModal: 90000 },
    popover: { default: 80000, selectOption: 90000 },
  },
} as const satisfies TokenTable;

/**
 * Four states of a role without lighter, so color.background.light.lighter names no token. The
 * inferred return type carries the key names into TokenPath; annotated as TokenTable it would
 * allow any key, and misspelt paths would compile.
 */
function surface(normal: TokenValue, hovered: TokenValue, pressed: TokenValue, inverted: TokenValue) {
  // The word default is reserved and cannot name a parameter, so normal fills that key. The
  // shorthand keys are token names as well: renaming the parameter hovered would rename the
  // variables made from it.
  return { default: normal, hovered, pressed, inverted };
}

/**
 * The states of surface plus a fifth. The arguments share one type, so only their order gives them
 * meaning and a swap still compiles. For color.background.brand the second argument,
 * [brandPrimary1, GRAY], becomes hovered, which the tests expect as #F2F0FF in the light and
 * #8B8984 in the dark theme.
 */
function states(
  normal: TokenValue,
  hovered: TokenValue,
  pressed: TokenValue,
  inverted: TokenValue,
  lighter: TokenValue,
) {
  return { ...surface(normal, hovered, pressed, inverted), lighter };
}

/**
 * A single value may stand next to a pair: the whatsapp badge keeps #25d366 as its text in both
 * themes, while its background turns from WHITE to DARKER_GRAY.
 */
function badge(text: TokenValue, background: TokenValue, border: TokenValue) {
  return { text, background, border };
}
