import { USER_COLOR_HEX } from "../tokens/USER_COLOR.ts";

/** The colours that people give to things, by their light shade. */
export const COLOR_SELECT_OPTIONS = [
  offer(USER_COLOR_HEX.lavender, "Lavender"),
  offer(USER_COLOR_HEX.mintGreen, "Mint Green"),
  offer(USER_COLOR_HEX.babyBlue, "Baby Blue"),
  offer(USER_COLOR_HEX.peach, "Peach"),
  offer(USER_COLOR_HEX.dustyRose, "Dusty Rose"),
  offer(USER_COLOR_HEX.paleYellow, "Pale Yellow"),
  offer(USER_COLOR_HEX.skyBlue, "Sky Blue"),
  offer(USER_COLOR_HEX.lilac, "Lilac"),
  offer(USER_COLOR_HEX.softCoral, "Soft Coral"),
  offer(USER_COLOR_HEX.powderBlue, "Powder Blue"),
  offer(USER_COLOR_HEX.blushPink, "Blush Pink"),
  offer(USER_COLOR_HEX.pistachio, "Pistachio"),
  offer(USER_COLOR_HEX.periwinkle, "Periwinkle"),
  offer(USER_COLOR_HEX.lightGrayUser, "Light Gray"),
  offer(USER_COLOR_HEX.salmon, "Salmon"),
  offer(USER_COLOR_HEX.mauve, "Mauve"),
  offer(USER_COLOR_HEX.turquoise, "Turquoise", "white"),
  offer(USER_COLOR_HEX.buttercream, "Buttercream"),
  offer(USER_COLOR_HEX.pastelViolet, "Pastel Violet"),
  offer(USER_COLOR_HEX.seafoamGreen, "Seafoam Green"),
];

/** The name is also the key of its texts. `fontColor` can be read on the colour. */
function offer<Name extends string>(value: string, name: Name, fontColor: "black" | "white" = "black") {
  return { value, label: name, i18nLabel: name, fontColor };
}
