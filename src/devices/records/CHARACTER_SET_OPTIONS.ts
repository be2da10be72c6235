// The code pages that a printer can be set to. ESC t selects a `table`, ESC R a `region`.
import type { Codepage } from "@point-of-sale/codepage-encoder";

/**
 * `encoding` turns text into bytes and the number tells the printer how to read them, so the two
 * must agree: byte 0x80 is a euro sign in windows1252 but a C with cedilla in cp437. An entry has
 * either `table` or `region`, which decides the command to send. Tell them apart with `in`, not by
 * truth, because 0 is a real number in both: PC437 has table 0 and HK/TW has region 0.
 */
export type CharacterSet = { label: string; value: string } & (
  | { encoding: Codepage; table: number }
  | { encoding: "gb18030" | "big5" | "euc-jp" | "euc-kr"; region: number }
);

/**
 * The tuple type promises at least one entry, so index 0 can be read as a default without a check
 * for `undefined`. Choosing "wpc1252" means ESC t with 16 and text in windows1252; "japan" means
 * ESC R with 8 and text in euc-jp. Find an entry by `value`, which is unique here: "pc852_latin2"
 * and "slovenia" share cp852 and table 18. A label and its encoding may name one page differently,
 * as PC1118 does with cp774, so do not derive one from the other.
 */
export const CHARACTER_SET_OPTIONS: readonly [CharacterSet, ...CharacterSet[]] = [
  { label: "WPC1252 - Western (Recommended)", value: "wpc1252", encoding: "windows1252", table: 16 },
  { label: "PC437 - USA", value: "pc437_usa", encoding: "cp437", table: 0 },
  { label: "PC850 - Multilingual", value: "pc850_multilingual", encoding: "cp850", table: 2 },
  { label: "PC858 - Euro", value: "pc858_euro", encoding: "cp858", table: 19 },
  { label: "ISO8859-15 - Latin 9", value: "iso8859_15_latin9", encoding: "iso8859-15", table: 40 },
  { label: "China - Simplified Chinese", value: "china", encoding: "gb18030", region: 15 },
  { label: "HK/TW - Traditional Chinese", value: "hk_tw", encoding: "big5", region: 0 },
  { label: "Japan - Japanese", value: "japan", encoding: "euc-jp", region: 8 },
  { label: "Korea - Korean", value: "korea", encoding: "euc-kr", region: 13 },
  { label: "PC874 - Thai", value: "pc874_thai", encoding: "cp874", table: 21 },
  { label: "WPC1256 - Arabic", value: "wpc1256_arabic", encoding: "windows1256", table: 50 },
  { label: "PC720 - Arabic", value: "pc720_arabic", encoding: "cp720", table: 32 },
  { label: "PC864 - Arabic", value: "pc864_arabic", encoding: "cp864", table: 37 },
  { label: "WPC1255 - Hebrew", value: "wpc1255_hebrew", encoding: "windows1255", table: 49 },
  { label: "PC862 - Hebrew", value: "pc862_hebrew", encoding: "cp862", table: 36 },
  { label: "WPC1251 - Cyrillic", value: "wpc1251_cyrillic", encoding: "windows1251", table: 46 },
  { label: "PC866 - Cyrillic 2", value: "pc866_cyrillic2", encoding: "cp866", table: 17 },
  { label: "PC855 - Cyrillic", value: "pc855_cyrillic", encoding: "cp855", table: 34 },
  { label: "WPC1253 - Greek", value: "wpc1253_greek", encoding: "windows1253", table: 47 },
  { label: "PC737 - Greek", value: "pc737_greek", encoding: "cp737", table: 14 },
  { label: "PC851 - Greek", value: "pc851_greek", encoding: "cp851", table: 11 },
  { label: "PC869 - Greek", value: "pc869_greek", encoding: "cp869", table: 38 },
  { label: "ISO8859-7 - Greek", value: "iso8859_7_greek", encoding: "iso8859-7", table: 15 },
  { label: "WPC1254 - Turkish", value: "wpc1254_turkish", encoding: "windows1254", table: 48 },
  { label: "PC853 - Turkish", value: "pc853_turkish", encoding: "cp853", table: 12 },
  { label: "PC857 - Turkish", value: "pc857_turkish", encoding: "cp857", table: 13 },
  { label: "WPC1250 - Latin 2", value: "wpc1250_latin2", encoding: "windows1250", table: 45 },
  { label: "PC852 - Latin 2", value: "pc852_latin2", encoding: "cp852", table: 18 },
  { label: "ISO8859-2 - Latin 2", value: "iso8859_2_latin2", encoding: "iso8859-2", table: 39 },
  { label: "Slovenia", value: "slovenia", encoding: "cp852", table: 18 },
  { label: "WPC1257 - Baltic Rim", value: "wpc1257_baltic_rim", encoding: "windows1257", table: 51 },
  { label: "WPC775 - Baltic Rim", value: "wpc775_baltic_rim", encoding: "cp775", table: 33 },
  { label: "PC860 - Portuguese", value: "pc860_portuguese", encoding: "cp860", table: 3 },
  { label: "PC863 - Canadian French", value: "pc863_canadian_french", encoding: "cp863", table: 4 },
  { label: "PC865 - Nordic", value: "pc865_nordic", encoding: "cp865", table: 5 },
  { label: "PC861 - Icelandic", value: "pc861_icelandic", encoding: "cp861", table: 35 },
  { label: "WPC1258 - Vietnamese", value: "wpc1258_vietnamese", encoding: "windows1258", table: 52 },
  { label: "PC1098 - Farsi", value: "pc1098_farsi", encoding: "cp1098", table: 41 },
  { label: "PC1118 - Lithuanian", value: "pc1118_lithuanian", encoding: "cp774", table: 42 },
  { label: "PC1119 - Lithuanian", value: "pc1119_lithuanian", encoding: "cp772", table: 43 },
  { label: "PC1125 - Ukrainian", value: "pc1125_ukrainian", encoding: "cp1125", table: 44 },
  { label: "KZ1048 - Kazakhstan", value: "kz1048_kazakhstan", encoding: "rk1048", table: 53 },
];
