import * as z from "zod/mini";
import type { Business, MalaysianRegistration } from "../../../contracts/records/Business.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { filledName } from "../../design-system/forms/textRules.ts";
import { NO_MSIC_CODE } from "../../payments/records/msicCodes.ts";
import { BUSINESS_CURRENCY } from "./BUSINESS_CURRENCY.ts";
import { optionalWebAddress } from "./webAddress.ts";

/** The record as its form holds it. The registration lies at the top, where the fields have short names. */
export interface BusinessGeneral extends Business {
  malaysia: MalaysianRegistration;
  businessLogo?: File | undefined;
}

export const SHORTCODE_PATTERN = /^[a-z]+$/;

const LOGO_TYPES = ["image/png", "image/jpg", "image/jpeg"];
const MAX_LOGO_BYTES = 500 * 1024;

export const businessGeneralSchema = z.looseObject({
  name: filledName,
  shortcode: z
    .string({ error: "ShortcodeInvalidFormat" })
    .check(z.regex(SHORTCODE_PATTERN, { error: "ShortcodeInvalidFormat" })),
  website: optionalWebAddress,
  malaysia: z.looseObject({
    registrationType: z.enum(["businessRegNo", "individualIC", "individualPassport"]),
    companyType: z.nullish(z.enum(["Enterprise", "Partnership", "Sdn.Bhd."])),
  }),
});

export const BUSINESS_GENERAL_DEFAULTS = {
  shortcode: "",
  website: "",
  country: "MY",
  timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone || DEFAULT_TIME_ZONE,
  currency: BUSINESS_CURRENCY.MYR,
  malaysia: {
    registrationType: "businessRegNo",
    registrationId: "",
    sstId: "",
    tinId: "",
    miscCode: NO_MSIC_CODE.Code,
  },
} satisfies Partial<BusinessGeneral>;

export function toBusinessGeneral(business: Business): BusinessGeneral {
  const malaysia: MalaysianRegistration = {
    ...BUSINESS_GENERAL_DEFAULTS.malaysia,
    ...business.regulatory?.malaysia,
  };
  if (malaysia.miscCode === NO_MSIC_CODE.Code) malaysia.misDescription = NO_MSIC_CODE.Description;
  return { ...BUSINESS_GENERAL_DEFAULTS, ...business, malaysia };
}

/** The service keeps what a write leaves out, so a removed logo is an empty address. */
export const toBusiness = ({ malaysia, businessLogo: _, ...business }: BusinessGeneral): Business => ({
  ...business,
  businessLogoUrl: business.businessLogoUrl ?? "",
  regulatory: { ...business.regulatory, malaysia },
});

/** The key of the text that says what is wrong with the file, if anything is. */
export function findLogoFault({ type, size }: Pick<File, "type" | "size">) {
  if (!LOGO_TYPES.includes(type)) return "InvalidImageFileType";
  return size > MAX_LOGO_BYTES ? "BusinessLogoSizeTooLarge" : undefined;
}
