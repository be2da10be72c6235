// What is known of phone numbers. It is 30 kB, which fields load when they are shown.
import {
  getCountryCallingCode,
  isSupportedCountry,
  type PhoneNumber,
  parsePhoneNumberFromString,
} from "libphonenumber-js/min";
import { DEFAULT_PHONE_REGION } from "./DEFAULT_PHONE_REGION.ts";
import { DIALLING_CODES } from "./DIALLING_CODES.ts";

/** A number as people of its country write it, or with "+" as from abroad. */
export type TypedPhoneNumber = { phoneNo?: string | undefined; country?: string | undefined };

/** The international form, such as "+60123456789", or nothing for what is no number. */
export const toE164 = (typed: TypedPhoneNumber): string | undefined => parse(typed)?.number;

/** Whether it has as many digits as the numbers of its country. */
export const isCompletePhoneNumber = (typed: TypedPhoneNumber): boolean =>
  parse(typed)?.isPossible() ?? false;

/** Takes an international number apart. One without a country to choose keeps its whole form. */
export function splitE164(value: string, chosen = DEFAULT_PHONE_REGION): Required<TypedPhoneNumber> {
  const number = parsePhoneNumberFromString(addPlusPrefix(value));
  const country = number && findCountry(number, chosen);
  if (country) return { phoneNo: number.nationalNumber, country };
  return { phoneNo: number?.number ?? value, country: chosen };
}

export const addPlusPrefix = (text: string): string =>
  text === "" || text.startsWith("+") ? text : `+${text}`;

/** Ten digits or more that are no number of the country may be a foreign one without its plus. */
function parse({ phoneNo = "", country }: TypedPhoneNumber): PhoneNumber | undefined {
  // Spreadsheets write a number's cents.
  const text = phoneNo.trim().replace(/^(\d+)\.00?$/, "$1");
  const home = parsePhoneNumberFromString(text, readRegion(country));
  // A mistyped number must not become a foreign one.
  if (home?.isValid() || !home?.isPossible()) return home;
  const abroad = parsePhoneNumberFromString(`+${text}`);
  return abroad?.isValid() && abroad.number.length > 10 ? abroad : home;
}

/** Small regions, such as Guernsey, are not offered. They share their dialling code with one that is. */
function findCountry({ country, countryCallingCode }: PhoneNumber, chosen: string): string | undefined {
  if (DIALLING_CODES.some(({ value }) => value === country)) return country;
  if (getCountryCallingCode(readRegion(chosen)) === countryCallingCode) return chosen;
  return DIALLING_CODES.find(({ label }) => label.endsWith(` +${countryCallingCode}`))?.value;
}

const readRegion = (country = "") => (isSupportedCountry(country) ? country : DEFAULT_PHONE_REGION);
