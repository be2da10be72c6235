import * as z from "zod/mini";
import { optionalName } from "../../design-system/forms/textRules.ts";
import { phoneRule } from "../../design-system/phone/phoneRule.ts";

/** For the fields of `MemberFormFields`. */
export const memberDetailsSchema = z.looseObject({
  userFirstName: optionalName,
  userLastName: optionalName,
  userEmail: z.string().check(z.trim()),
  userPhoneNo: z.optional(phoneRule),
});
