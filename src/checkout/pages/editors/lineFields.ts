// What the fields and banners of the line editor's tabs have in common.
import { LARGEST_AMOUNT } from "../../../design-system/numbers/numberTexts.ts";

export const BANNER = { toastId: "line-editor", variant: "banner", size: "small", hideClose: true } as const;
export const FIGURE = { isRequired: true, maxValue: LARGEST_AMOUNT, placeholder: "0" } as const;

/** Negative figures are allowed, and a field's own least value would be what an emptied one reports. */
export const bound = (value: number) => Math.max(value, -LARGEST_AMOUNT);
